/*
 * Drives the header that presents one role at a time and checks what it shows as that role's
 * numbers change. The fixture puts a copy of the header's template on the canvas of a ScreenWorld,
 * and the tests call showSort, run frames and read the header's fields. What appears depends on
 * the showing before: the header remembers a power and a role, and animates only the difference.
 * The last test leaves the header aside and checks the shares from RoleValues.
 */
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "engine/animation/Animator.h"
#include "garage/PropertyDetials.h"
#include "garage/SortCompent.h"
#include "ui/ScreenWorld.h"
#include "ui/float/SpriterNumberMgr.h"

class RankHeaderTest : public testing::Test {
  protected:
    // Only raises: a role already above the asked level keeps it, and one that isn't owned is
    // bought first.
    static void SetLevel(RoleType type, int role, int level) {
        if (!GameDataSave::BeHas(type, role)) GameDataSave::BuyRole(type, role);
        while (GameDataSave::GetLevel(type, role) < level) GameDataSave::AddLevel(type, role);
    }
    void Show(RoleType type, int role) { header.showSort(type, role); }

    // Must stay above header, whose initialiser needs UiMgr::self and its canvas; members are
    // built in the order they are declared.
    ScreenWorld world;
    SortCompent& header =
        *Object::Copy(Resources::Template("UI/Parts/RankHeader"), UiMgr::self->uiCanvas)
             ->Get<SortCompent>();
};

TEST_F(RankHeaderTest, CountsToTheNewPowerAndBeatsWhenItHasRisen) {
    struct Case {
        int change, frames;
        bool beats;
    };
    // A change of 1000 is over in 50 frames, 20 a frame on average, while one of 49 lands in a
    // single frame.
    for (const Case& each : {Case{0, 0, false}, Case{1, 1, true}, Case{49, 1, true},
                             Case{50, 50, true}, Case{1000, 50, true}, Case{1049, 52, true},
                             Case{-49, 1, false}, Case{-1000, 50, false}}) {
        SCOPED_TRACE(each.change);
        // The first showing only fills nextfightnum; the next line moves the starting number away
        // from it, so the second showing has exactly each.change to count.
        Show(RoleType::T_Car, 8);
        header.lastfightnum = header.nextfightnum - each.change;
        Show(RoleType::T_Car, 8);
        EXPECT_EQ(header.fightUpAni->IsActive(), each.change > 0);
        EXPECT_EQ(header.fightNum->nums, header.lastfightnum);
        int frames = 0;
        for (; header.lastfightnum != header.nextfightnum; ++frames) world.Frames();
        EXPECT_EQ(frames, each.frames);
        world.Seconds(0.1f);
        EXPECT_EQ(header.fightNum->object.LocalScale().x > 1, each.beats);
    }
}

TEST_F(RankHeaderTest, StarsDanceForWhoHasJustGrown) {
    const auto areDancing = [this] { return header.starLVAni->IsOn(); };
    SetLevel(RoleType::T_Sheep, 0, 11);
    SetLevel(RoleType::T_Car, 0, 10);
    Show(RoleType::T_Sheep, 0);
    EXPECT_FALSE(areDancing()) << "the first one shown";
    Show(RoleType::T_Car, 0);
    SetLevel(RoleType::T_Car, 0, 11);
    Show(RoleType::T_Car, 0);
    EXPECT_TRUE(areDancing());
    // Switched off by hand, so that only a later showing could set it dancing again.
    header.starLVAni->SetOn(false);
    Show(RoleType::T_Sheep, 0);
    Show(RoleType::T_Car, 0);
    EXPECT_FALSE(areDancing()) << "somebody else's turn";
}

TEST_F(RankHeaderTest, BarsStayInTheirTrackAndCanBeSeen) {
    constexpr int jeep = 0, tank = 2, last = Data::MaxCar - 1;
    const int top = RoleDataConfig::self->GetRoleMaxLevel(RoleType::T_Car, last);
    RoleDataConfig::self->carsDataConfig[jeep].baseAttack = 1;  // too little to be seen
    struct Case {
        int role, level;
        float leastAttack, mostAttack, leastHp, mostHp;
    };
    // Equal bounds pin a share to one value: the jeep's attack must be 0.04 however small its base
    // is.
    for (const Case& each : {Case{last, top, 1, 1, 1, 1}, Case{tank, top, 1, 1, 0.3f, 0.99f},
                             Case{jeep, 0, 0.04f, 0.04f, 0.05f, 0.15f}}) {
        SCOPED_TRACE(each.role);
        const RoleValues values = RoleValues::At(RoleType::T_Car, each.role, each.level);
        EXPECT_GE(values.attackShare, each.leastAttack);
        EXPECT_LE(values.attackShare, each.mostAttack);
        EXPECT_GE(values.hpShare, each.leastHp);
        EXPECT_LE(values.hpShare, each.mostHp);
    }
}
