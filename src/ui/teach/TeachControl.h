// What a lesson is: a row of data/Core/Lessons.xml.
#pragma once

#include <string>

#include "engine/Maths.h"
#include "engine/Ref.h"

class AudioClip;

enum class TeachEnum {
    Teach_Null = 0,
    Teach_Move = 1,
    Teach_Attack = 2,
    Teach_Skill = 4,
    Teach_YSQ = 5,           // the red packet
    Teach_Dead_UP = 6,       // after the first fall: raise who fell,
    Teach_FreeUp = 7,        // for nothing,
    Teach_UpLV_Back = 13,    // come back,
    Teach_Relive_Free = 14,  // and have him mended
    Teach_FlyModelSkill = 15,
    Teach_FlyModelMove = 16,
    Teach_FlyMoveWord = 17,
    Teach_EndLess = 18,
    召唤伙伴 = 19,
    第一关目标牌前 = 20,
    试用前 = 21,
};

// What ends a lesson. Only Limit_Time ends it by itself; the others wait for whoever teaches.
enum class TeachLimit { Click_Btn = 0, Click_Scene = 1, Limit_Time = 2 };
enum class TeachDialogEnum { Dialog_Null = 0, Dialog_Nomal_Left = 1, Dialog_Nomal_Right = 2 };
// Where the finger points.
enum class TeachFingerDic { F_LeftDown = 0, F_RightDown = 1, F_LeftUp = 2, F_RightUp = 3 };

struct TeachControl {
    TeachEnum teachEnum = TeachEnum::Teach_Null;
    int teachChaperI = -1;  // from 1; -1: in all
    int teachMaxTime = 1;   // how often it is shown; -1: always
    TeachLimit teachLimit = TeachLimit::Click_Btn;
    std::string teachWord;
    bool beTeachBtn = false;                  // what is taught lies above the shade
    float limitTime = 0, clickDelayTime = 0;  // seconds: until it ends, and without taps before
    bool beStopTime = false;                  // the game waits
    bool beTeachFinger = false, beFingerLight = false;  // a finger, with a ring of light
    TeachFingerDic fingerDic = TeachFingerDic::F_RightDown;
    bool beFingerPosByTarget = false;  // fingerPos counts from what is taught
    Vector3 fingerPos;
    TeachDialogEnum dialogEnum = TeachDialogEnum::Dialog_Null;  // the side of the words
    Vector2 dialogPos;
    bool bePlayAudio = false;
    Ref<AudioClip> audioClip_teach;
};
