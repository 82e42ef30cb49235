/*
 * Draws whole numbers with one picture per digit. SpriteNumber collects the image slots below its
 * object, adds and squeezes slots when a number is too long, has SetImageNumber fill them from the
 * left, and then shifts itself for the places left empty. The squeeze and the shift are both
 * remembered, so the next number corrects the last one instead of adding to it.
 */
#include "ui/float/SpriterNumberMgr.h"

#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"

BIND_ENUM(NumSpriteEnum, Yellow, Red, White, Green, CoinsNum, RMBNum, LevelNum, LvNum, HurtNum,
          PowerNum, RMB_YellowNum, HeartNum, BossHp, WaveNum, HitNum, TargetNum, ChapterNum,
          RMB_Blue, DistanceNum, EndLessWaveNum, EndLessWaveNum1, Debuff_Green, Debuff_Red,
          Debuff_Pro)
BIND(SpriteNumber, Component) {
    FIELDS(color, beCell, beShowZero, stepToRight, NumImage, nums);
    // setNumber is overloaded, and the cast picks the version for int.
    fields.AddCall<static_cast<void (SpriteNumber::*)(int)>(&SpriteNumber::setNumber)>("setNumber");
}

std::string SpriterNumberMgr::GetnumberSprite(NumSpriteEnum numSpriteEnum, int digit) {
    // The picture's name is the written style followed by the digit, so the names bound above and
    // the pictures have to match.
    return values::Write(&numSpriteEnum, values::TypeOf<NumSpriteEnum>()) + std::to_string(digit);
}

void SpriterNumberMgr::SetImageNumber(int number, const List<Ref<Image>>& images,
                                      NumSpriteEnum numSpriteEnum, bool isCell, bool isShowZero) {
    const std::string digits = std::to_string(std::max(number, 0));
    // Turns true at the first digit that is not 0 and stays so. Zero itself is let through; a
    // negative number becomes the digit 0 and stays hidden unless isShowZero is set.
    bool isShown = isShowZero || number == 0;
    for (size_t i = 0; i < images.size(); ++i) {
        const Ref<Image>& slot = images[static_cast<int>(i)];
        const bool hasDigit = i < digits.size();
        isShown = isShown || (hasDigit && digits[i] != '0');
        if (hasDigit) slot->picture = GetnumberSprite(numSpriteEnum, digits[i] - '0');
        const Ref<Object> cell = isCell ? slot->object.Parent() : Ref<Object>(slot->object);
        cell->SetActive(hasDigit && isShown);
    }
}

void SpriteNumber::OnCreate() {
    // A second call changes nothing once the places are counted, so setNumber may call this early.
    if (object.ChildCount() == 0 || places > 0) return;
    NumImage.Clear();
    for (const Ref<Object>& child : object.Children())
        if (const Ref<Image> slot = child->Get<Image>()) NumImage.Add(slot);
    places = NumImage.Count();
}

void SpriteNumber::setNumber(int number) {
    nums = number;
    if (nums == curnums) return;
    if (NumImage.IsEmpty()) OnCreate();
    // Leaves before curnums is set, so the same number can be tried again later.
    if (NumImage.IsEmpty()) return;
    curnums = nums;
    // MakeRoom measures the step between the first two slots, so it needs at least two.
    if (places > 1 && !beCell) MakeRoom(static_cast<int>(std::to_string(nums).size()));
    SpriterNumberMgr::SetImageNumber(nums, NumImage, color, beCell, beShowZero);
    CloseGap();
}

void SpriteNumber::MakeRoom(int digits) {
    while (NumImage.Count() < digits)
        NumImage.Add(Object::Copy(NumImage.Last()->object, object)->Get<Image>());
    // Four digits in three places give a share of 0.75. With slots 40 apart from x 0, the left
    // edge stays at -20, the step becomes 30 and the right edge stays at 100. Back at three
    // digits, change is 1 / 0.75 and restores the old size.
    const float newShare =
        static_cast<float>(places) / static_cast<float>(std::max(digits, places));
    const float change = newShare / std::exchange(share, newShare);
    if (change == 1) return;
    const float first = NumImage[0]->object.LocalPosition().x,
                step = (NumImage[1]->object.LocalPosition().x - first), left = first - step / 2;
    for (int i = 0; i < NumImage.Count(); ++i) {
        const Ref<Image>& slot = NumImage[i];
        slot->object.SetLocalX(left + step * change * (static_cast<float>(i) + 0.5f));
        if (const Ref<Rect> rect = slot->Get<Rect>()) rect->size = rect->size * change;
    }
}

void SpriteNumber::CloseGap() {
    // With three places and a stepToRight of 20, the number 7 leaves two empty and moves 40. If 42
    // follows, the way is 20, so the object goes back by 20.
    const int empty = places - static_cast<int>(std::to_string(nums).size());
    const float way = stepToRight * static_cast<float>(std::max(empty, 0));
    object.SetLocalX(object.LocalPosition().x + way - std::exchange(moved, way));
}
