// Small helpers that levels name in their data.
#pragma once

#include "engine/Component.h"

class Material;
class Materials;

// Stays when the scene changes.
class DontDestroyObj : public Component {
  public:
    void OnCreate() override { object.KeepAcrossScenes(); }
};

// Goes along with something that has the same parent.
class FollowByBody : public Component {
  public:
    void OnFrame() override;

    Ref<Object> BodyTF;
};

// Draws all below it as one, once everything has found its place.
class StaticCombine : public Component {
  public:
    void OnFirstFrame() override;
};

// Keeps a figure's writing readable: it wears another skin while it is mirrored.
class ChangeTexture : public Component {
  public:
    void OnFrame() override;

    Ref<Object> parentTF;  // what is turned round by its scale
    Ref<Materials> thisSkin;
    Ref<Material> texture1, texture2;  // mirrored; as usual
    float initLocalScaleX = 1;
};
