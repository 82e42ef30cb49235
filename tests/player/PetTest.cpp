#include "combat/FightWorld.h"
#include "core/GameDataSave.h"
#include "player/FollowC.h"
#include "ui/float/BiontHp.h"

using State = FollowC::StateEnum;

namespace {
class PetWorld : public FightWorld {
  public:
    PetWorld() {
        pet = Place("Pet/Leopard")->Get<FollowC>();
        Frames(2);
    }
    // One that stays where it is and does nothing.
    Ref<Enemy> CallTarget(float z) {
        const Ref<Enemy> enemy = Call("Enemy/HammerWolf", z);
        enemy->isStandBy = true;
        Frames(2);
        return enemy;
    }
    int BarCount() const {
        int count = 0;
        for (const Ref<Object>& bar : Data::self->uiPool->targets[0].spawnObjs)
            count += BiontHp::IsOf(bar, *pet) && bar->IsActive();
        return count;
    }

    Ref<FollowC> pet;
};
}  // namespace

TEST(Pet, HuntsTheNearestAndStaysWithIt) {
    PetWorld world;
    world.pet->SetStandBy(false);
    const Ref<Enemy> far = world.CallTarget(40), near = world.CallTarget(30);
    world.pet->existShootBiont = nullptr;
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, near.Get());
    // A nearer one comes too late, and leaving the picture does not help.
    world.CallTarget(20);
    near->object.SetZ(300);
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, near.Get());
    near->object.Hide();
    Data::self->curGroundEnemyBionts.Remove(far.Get());
    Data::self->curSkyEnemyBionts.Add(*far);
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, far.Get()) << "what flies comes first";
}

TEST(Pet, BeatsAWolfByItself) {
    for (const float z : {-70.f, -6.f, 12.f, 45.f}) {  // behind, below, ahead
        SCOPED_TRACE(z);
        PetWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", z);
        Data::self->isAttackMode = true;
        for (int i = 0; i < 60 && !wolf->isDead; ++i) {
            world.hero->curHp = 300;
            world.Seconds(0.5f);
        }
        EXPECT_TRUE(wolf->isDead);
    }
}

TEST(Pet, ShieldTakesWholeHitsUntilItBreaks) {
    PetWorld world;
    FollowC& pet = *world.pet;
    pet.SetShield(5, 30);
    world.Hit(pet, 20, HurtType::HardHurt);
    world.Hit(pet, 20, HurtType::HardHurt);
    EXPECT_FALSE(pet.isShielding);
    EXPECT_EQ(pet.curHp, pet.maxHp);
    EXPECT_NE(pet.curStateType, State::SpecialHurt);
    world.Hit(pet, 20, HurtType::HardHurt);
    EXPECT_EQ(pet.curHp, pet.maxHp - 20);
    EXPECT_EQ(pet.curStateType, State::SpecialHurt);
    // Before the first chapter is won nothing takes more than a fifth.
    world.Hit(pet, 20);
    EXPECT_EQ(pet.curHp, pet.maxHp - 20);
}

TEST(Pet, FallsAndComesBackWithTheHero) {
    PetWorld world;
    FollowC& pet = *world.pet;
    world.Hit(pet, pet.maxHp);
    EXPECT_TRUE(Data::self->BeBtnDisable());
    EXPECT_EQ(world.BarCount(), 0);
    world.Seconds(0.5f);
    EXPECT_FALSE(pet.object.IsActive());
    EXPECT_FALSE(Data::self->BeBtnDisable());

    world.hero->SetRevive();
    EXPECT_TRUE(pet.object.IsActive());
    EXPECT_EQ(pet.curHp, pet.maxHp);
    EXPECT_EQ(world.BarCount(), 1);
    EXPECT_TRUE(Data::self->IsPlayerInSkill);
    world.Hit(pet, 10);
    EXPECT_TRUE(pet.isShielding) << "nothing hurts it, nor its shield, for a while";
    world.Seconds(1);
    EXPECT_FALSE(Data::self->IsPlayerInSkill);
    world.Seconds(8);
    EXPECT_FALSE(pet.isShielding) << "its time runs";
    world.Hit(pet, 10);
    EXPECT_EQ(pet.curHp, pet.maxHp - 10);
    // Beaten in the middle of its skill, it leaves no control behind.
    pet.DoControlSkill();
    pet.object.Hide();
    EXPECT_FALSE(Data::self->IsPlayerInSkill);
}

TEST(Pet, LeavesThePictureToTheHerosSkill) {
    PetWorld world;
    const float height = world.pet->object.Position().y;
    EXPECT_TRUE(world.hero->SetControlSkill(0));
    world.Seconds(0.3f);
    EXPECT_GT(world.pet->object.Position().y, height + 900);
    // However it ends.
    world.hero->SetAnimParam(Player::StateEnum::Move);
    world.Seconds(0.3f);
    EXPECT_LT(world.pet->object.Position().y, height + 10);
}
