// The siren before a boss: the screen darkens, an eye opens, the boss's name slams in, and whoever
// called the warning brings the boss.
#pragma once

#include <functional>

#include "engine/Component.h"
#include "engine/Maths.h"

class Animator;
class AudioClip;
class Image;
enum class ChapterBossEnum;

class BossComeWarning : public Component {
  public:
    // Calls back once, when it is over.
    void SetShow(ChapterBossEnum bossEnum, std::function<void()> overAction);

    void OnCreate() override;
    void OnFrame() override;

    Ref<Image> bg;
    // Seconds: when each comes, and how long it stays.
    float bgAppearTime = 0, bgShowTime = 0, bgAniTime = 0;
    float bossEyeAniAppearTM = 0, bossEyeAniShowTM = 0;
    float bossWordAniAppearTM = 0, bossWordAniShowTM = 0;
    float roleFaceAniAppearTM = 0, roleFaceAniShowTM = 0;
    Ref<Object> bossEyeObj, bossWordObj, bossWarnScene;
    Ref<Animator> bossWordAnimator;
    Ref<Image> bossWordImg;  // the boss's name
    Ref<Object> bossCamera;  // films the warning scene
    Ref<AudioClip> BossComeEyeAudio, BossComeWordAudio;
    bool beHasBossWarnAni = false;  // what else it shows goes on while the boss comes

  private:
    void HideTransform();
    void ShowCamera();
    void UpdateShowBg();
    void UpdateBossEye();
    void ShowWords();
    void Close();

    std::function<void()> overAction;
    std::string wordAniName;
    float curBossWarnTM = 0;
    bool beBgClose = false, beBossWarnEyeOver = false, beBossWarnWordOver = false;
    bool beShowRoleFace = false, isOver = true;
    Colour initBgColor;
    Ref<Object> bossWarnCamera;
};
