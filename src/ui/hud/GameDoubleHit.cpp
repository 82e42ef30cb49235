#include "ui/hud/GameDoubleHit.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Image.h"
#include "ui/PlaysOnce.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/ChapterMgr.h"

BIND_ENUM(HitAniType, CZ, GDPL, WRND, ZLH)
BIND(HitAni, Component) {
    FIELDS(myAnimator, aniImg, aniImgs, beShowAni);
}
BIND(GameDoubleHit, Component) {
    FIELD(hitAni);
}
BIND(DoubleHit, Component) {
    FIELDS(HitTF, hitNum, particle_back, particle_top, maxhitnum, curhitnum);
}

void HitAni::showHitAni(HitAniType aniType) {
    if (beShowAni) return;
    beShowAni = true;
    const int grade = static_cast<int>(aniType);
    if (grade < aniImgs.Count()) aniImg->picture = aniImgs[grade];
    object.Show();
}

void HitAni::OnFrame() {
    if (!HasPlayed(myAnimator)) return;
    beShowAni = false;
    object.Hide();
}

void GameDoubleHit::OnShow() {
    hitAni->beShowAni = false;
    hitAni->object.Hide();
}

void DoubleHit::OnShow() {
    maxhitnum = curhitnum = 0;
    beShowHit = add = beShowBack = beShowTop = false;
    HitTF->Hide();
}

void DoubleHit::OnFrame() {
    const int combo = ChapterMgr::self->CurEnemyComboNum;
    if (combo > 0) {
        HitTF->Show();
        maxhitnum = combo;
        if (!beShowHit) curhitnum = 0;
        beShowHit = true;
    } else {
        beShowHit = false;
    }
    if (curhitnum < maxhitnum) {
        CountStep();
    } else if (!beShowHit) {
        maxhitnum = curhitnum = 0;
        HitTF->Hide();
    }
    FlashBack();
}

void DoubleHit::CountStep() {
    if (add) return;
    add = true;
    Run(EndStep());
    ++curhitnum;
    hitNum->setNumber(curhitnum);
    Pop();
    if (beShowTop || !particle_top) return;
    beShowTop = true;
    particle_top->Show();
    const auto fade = [this] {
        beShowTop = false;
        particle_top->Hide();
    };
    Tool::SetCoroutine(*this, fade, 0.3f);
}

Sequence DoubleHit::EndStep() {
    co_await Data::self->GameDelayTime(0.15f);
    add = false;
}

// Above ten only the second digit jumps, until the first one changes.
void DoubleHit::Pop() {
    const auto jump = [](Object& digits) {
        digits.SetLocalScale(Vector3::one * 1.5f);
        Tween::ScaleTo(digits, 1, 0.3f).RealTime();
    };
    Object& number = hitNum->object;
    for (Object* part : {&number, number.Child(0).Get(), number.Child(1).Get()}) {
        Tween::StopAll(*part);
        part->SetLocalScale(Vector3::one);
    }
    jump(curhitnum >= 11 && curhitnum % 10 != 0 ? *number.Child(1) : number);
}

void DoubleHit::FlashBack() {
    if (beShowBack || !particle_back) return;
    beShowBack = true;
    particle_back->Show();
    Tool::SetCoroutine(
        *this, [this] { particle_back->Hide(); }, 1);
    Tool::SetCoroutine(
        *this, [this] { beShowBack = false; }, 3);
}
