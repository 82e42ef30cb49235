#include "enemies/SkyWorld.h"

#include "enemies/sky/DaZuiEnemy.h"
#include "enemies/sky/EliteEnemy.h"
#include "world/ChapterMgr.h"

using State = ObjectBase::StateEnum;

TEST(SkyEnemies, AGliderDiesOnTheCraftAndBeginsItsNextLifeClean) {
    SkyWorld world;
    const Ref<SpecialEnemy> glider = world.CallFlyer<SpecialEnemy>("Glider", {0, 28, 110});
    world.Frames(2);
    EXPECT_TRUE(glider->object.IsActive()) << "it has not been in the picture yet";
    EXPECT_TRUE(Data::self->curSkyEnemyBionts.Contains(glider.Get()));
    FightWorld::Hit(*glider, 5);
    EXPECT_EQ(glider->curStateType, State::Hurt);
    world.Fly(glider->object, 60, 1.5f);
    EXPECT_EQ(world.craft->curHp, 1000 - glider->attackDamage);
    world.Seconds(0.5f);
    EXPECT_FALSE(glider->object.IsActive());
    EXPECT_TRUE(Data::self->curSkyEnemyBionts.IsEmpty());
    EXPECT_EQ(ChapterMgr::self->CurEnemyComboNum, 1);

    const Ref<SpecialEnemy> next = world.CallFlyer<SpecialEnemy>("Glider", {0, 50, 110});
    EXPECT_EQ(next, glider.Get());
    world.Frames(2);
    EXPECT_TRUE(next->object.IsActive() && !next->isDead && next->curHp == next->maxHp);
    EXPECT_EQ(next->curStateType, State::Move);
    // Past the craft and out of the picture.
    world.Fly(next->object, 200, 1);
    EXPECT_FALSE(next->object.IsActive());
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}
