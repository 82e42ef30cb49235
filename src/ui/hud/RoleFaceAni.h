// Bubbles and marks over the heads of the level's heroes. They come from the screens' pool and
// follow a point of the world.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Biont;
class Image;
class Player;
class Text;

// Sweating, cheering, puzzled, happy, and two that wait.
enum class FaceEnum { 流汗 = 0, 振奋 = 1, 疑惑 = 2, 高兴 = 3, 待机1 = 4, 待机2 = 5 };

// The hero's own feelings. It goes early when he turns round.
class RoleFaceAni : public Component {
  public:
    using FaceEnum = ::FaceEnum;
    struct FaceUIShow {
        FaceEnum faceEnum{};
        Ref<Object> faceShow;
        std::string appearAniName;
    };
    struct FaceShowConfig {
        FaceShowConfig() = default;
        FaceShowConfig(FaceEnum faceEnum, Ref<Object> parentTF, Ref<Object> targetTF, float showTM,
                       Vector3 offset, bool beLeft);

        FaceEnum faceEnum{};
        Ref<Object> parentTF, targetTF;
        float showTM = 0;  // seconds left
        Vector3 offestPosV3;
        bool beLeft = false;
    };

    static void SetShow(const FaceShowConfig& faceShowConfig);
    void SetInit(const FaceShowConfig& config);
    void SetOver();
    void OnLateFrame() override;

    Ref<Animator> faceAnimator;
    List<FaceUIShow> faceUIShow;

  private:
    FaceShowConfig faceShowConfig;
    Ref<Player> parentBiont;
};

// One line of a conversation over its speaker.
class HeadTopDialog : public Component {
  public:
    void SetInit(const Ref<Object>& speaker, const std::string& line, Vector3 offset,
                 float seconds);
    void OnLateFrame() override;

    Ref<Text> dialogTX;

  private:
    Ref<Object> target;
    Vector3 offestPosV3;
    float showTime = 0;
};

// The hero's portrait with his HP and anger. Above the clouds it fades before a craft behind it.
class HeadIma : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    Ref<Image> headIma, curHpIma, curAngleIma;
    List<std::string> headSprite;  // by driver

  private:
    bool IsBefore(const Biont& craft) const;
    void SetSeeThrough(bool isSeenThrough);
};
