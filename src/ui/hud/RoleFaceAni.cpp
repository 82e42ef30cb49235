/*
 * Keeps faces and spoken lines over their characters and the hero's portrait up to date.
 * RoleFaceAni::SetShow ends the previous face, takes a bubble from the pool and gives it a config
 * whose showTM then serves as its timer. HeadTopDialog follows a speaker in the same way, but
 * hides itself instead of going back to the pool. HeadIma reads the hero, or the pet in fly mode,
 * afresh every frame.
 */
#include "ui/hud/RoleFaceAni.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/ReadXml.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/UiMgr.h"

namespace {
constexpr float lowShare = 0.3f;        // of HP, from which on the portrait gives alarm
constexpr float alarmBeat = 0.6f;       // seconds
constexpr Vector2 aroundCraft{60, 90};  // its wings, and the rider on its back
constexpr float seenThrough = 0.3f;
constexpr float fadingSpeed = 4;  // of all opacity in a second
}  // namespace

BIND_ENUM(FaceEnum, 流汗, 振奋, 疑惑, 高兴, 待机1, 待机2)
BIND_RECORD(RoleFaceAni::FaceUIShow) {
    FIELDS(faceEnum, faceShow, appearAniName);
}
BIND(RoleFaceAni, Component) {
    FIELDS(faceAnimator, faceUIShow);
    CALL(SetOver);
}
BIND(HeadTopDialog, Component) {
    FIELD(dialogTX);
}
BIND(HeadIma, Component) {
    FIELDS(headIma, curHpIma, curAngleIma, headSprite);
}

RoleFaceAni::FaceShowConfig::FaceShowConfig(FaceEnum faceEnum, Ref<Object> parentTF,
                                            Ref<Object> targetTF, float showTM, Vector3 offset,
                                            bool beLeft)
    : faceEnum(faceEnum),
      parentTF(parentTF),
      targetTF(targetTF),
      showTM(showTM),
      offestPosV3(offset + Vector3{0, 5, 0}),
      beLeft(beLeft) {
    // Together with the 5 added above, a transformed hero's offset changes by {0, -5, 5}. This is
    // settled once, when the config is made, and does not follow a later transformation.
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && hero->BePlayerTransform) offestPosV3 -= Vector3{0, 10, -5};
}

void RoleFaceAni::SetShow(const FaceShowConfig& faceShowConfig) {
    // Static, so that all callers share it and one face is up at a time.
    static Live<RoleFaceAni> last;
    if (last && last->object.IsActive()) last->SetOver();  // or two would lie on one another
    const Ref<Object> bubble =
        Data::self->uiPool->SetSpawn(UiMgr::self->roleFaceAniObj, {}, {}, faceShowConfig.parentTF);
    last = bubble->Get<RoleFaceAni>();
    last->SetInit(faceShowConfig);
}

void RoleFaceAni::SetInit(const FaceShowConfig& config) {
    // A copy, since OnLateFrame counts its showTM down; a reused bubble starts with full time.
    faceShowConfig = config;
    // Null for a target that is no Player; such a face does not end by turning.
    parentBiont = config.targetTF->Get<Player>();
    // A bubble from the pool may still show its former face. If no entry matches below, it stays
    // blank until its time is up.
    for (const FaceUIShow& face : faceUIShow) face.faceShow->Hide();
    for (const FaceUIShow& face : faceUIShow) {
        if (face.faceEnum != config.faceEnum) continue;
        face.faceShow->Show();
        face.faceShow->SetLocalEulerAngles({0, config.beLeft ? 180.f : 0.f, 0});
        if (faceAnimator) faceAnimator->Play(face.appearAniName);
        return;
    }
}

void RoleFaceAni::SetOver() {
    Pool::SetRecycleOrDestroy(object);
}

void RoleFaceAni::OnLateFrame() {
    const Ref<Object> target = faceShowConfig.targetTF;
    if (!target || !target->IsActive()) return SetOver();
    object.SetPosition(Tool::GetUICameraPos(target->Position() + faceShowConfig.offestPosV3));
    faceShowConfig.showTM -= Clock::deltaTime;
    // The face lasts only while IsLookRight() equals beLeft, however much time is left.
    const bool hasTurned = parentBiont && parentBiont->IsLookRight() != faceShowConfig.beLeft;
    if (faceShowConfig.showTM <= 0 || hasTurned) SetOver();
}

void HeadTopDialog::SetInit(const Ref<Object>& speaker, const std::string& line, Vector3 offset,
                            float seconds) {
    dialogTX->text = line;
    target = speaker;
    offestPosV3 = offset;
    showTime = seconds;
}

void HeadTopDialog::OnLateFrame() {
    // If the speaker is gone, the line stays where it was and still runs out.
    if (target) object.SetPosition(Tool::GetUICameraPos(target->Position() + offestPosV3));
    showTime -= Clock::deltaTime;
    if (showTime <= 0) object.Hide();
}

void HeadIma::OnShow() {
    curHpIma->fillAmount = 1;
    curAngleIma->fillAmount = 0;
}

void HeadIma::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    // Until there is a hero with HP, the bars and the portrait keep what they showed.
    if (!hero || hero->maxHp <= 0) return;
    const int driver = hero->DriverI();
    // A driver without a picture of his own gets the first one.
    if (!headSprite.IsEmpty())
        headIma->picture = headSprite[driver < headSprite.Count() ? driver : 0];
    // Above the clouds it is the pet that must not fall.
    const Ref<Biont> who = Data::self->beFlyModel ? Ref<Biont>(FollowC::self) : hero;
    SetSeeThrough(Data::self->beFlyModel && who && IsBefore(*who));
    if (who) curHpIma->fillAmount = static_cast<float>(who->curHp) / static_cast<float>(who->maxHp);
    const bool isLow = curHpIma->fillAmount < lowShare;
    curHpIma->picture = isLow ? "BarRed" : "BarGreen";
    // The cosine swings calm between 1 and 0.3 once every 0.6 seconds. It scales green and blue
    // alone, so the portrait pulses red.
    const float calm = isLow ? 0.65f + 0.35f * std::cos(2 * Pi * Clock::time / alarmBeat) : 1;
    headIma->colour = {1, calm, calm, 1};
    const PlayerConfigue* const row = ReadXml::HeroRow(Data::self->curPlayerI);
    if (row && row->MaxAngle > 0)
        curAngleIma->fillAmount =
            static_cast<float>(hero->curAngry) / static_cast<float>(row->MaxAngle);
}

bool HeadIma::IsBefore(const Biont& craft) const {
    // In the portrait's own coordinates, so that the distance can be compared with its size.
    const Vector3 place = object.ToLocal(Tool::GetUICameraPos(craft.object.Position()));
    // A portrait of 100 by 100 gives a reach of {110, 140} to either side.
    const Vector2 reach = Get<Rect>()->Size() * 0.5f + aroundCraft;
    return std::abs(place.x) < reach.x && std::abs(place.y) < reach.y;
}

void HeadIma::SetSeeThrough(bool isSeenThrough) {
    float& alpha = Get<Group>()->alpha;
    // From opaque to 0.3 takes 0.7 / 4, about 0.18 seconds.
    alpha = MoveTowards(alpha, isSeenThrough ? seenThrough : 1, fadingSpeed * Clock::deltaTime);
}
