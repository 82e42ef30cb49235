/*
 * Checks single parts of boss and vehicle skills apart from the enemies that normally carry them.
 * SkillWorld builds a hidden object with one component; a test fills in its fields, shows it, lets
 * time run and looks at HP, at control or at the copies that came out of the pool. Showing is what
 * starts the component, so each field has to be set before that. Prototypes given to a spawner
 * stay hidden themselves; only their pooled copies appear.
 */
#include "combat/AbsorbAction.h"
#include "combat/AbsorbHp.h"
#include "combat/FightWorld.h"
#include "combat/SkillShots.h"
#include "combat/SpawnBullet.h"
#include "combat/T3Missile.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
class SkillWorld : public FightWorld {
  public:
    // A wolf that stands still and lasts.
    Ref<Enemy> Target(float z) {
        const Ref<Enemy> wolf = Call("Enemy/HammerWolf", z);
        // Maximum and current HP are raised together, so maxHp - curHp is exactly the damage taken
        // since.
        wolf->curHp = wolf->maxHp = 10000;
        Hit(*wolf, 0, HurtType::Immobilize, 99);
        Frames(3);
        return wolf;
    }
    // A hidden trigger of this kind; it acts once it is shown.
    template <class Kind>
    static Ref<Kind> Zone(Vector3 place, Vector3 size = {10, 10, 10}) {
        const Ref<Object> object = Object::Make("Zone");
        // Hidden before the components are added, so none of them starts before the caller has set
        // its fields. The body has no gravity, or the zone would fall away from its place.
        object->Hide();
        object->SetPosition(place);
        object->Add<Body>()->useGravity = false;
        const Ref<BoxCollider> box = object->Add<BoxCollider>();
        box->isTrigger = true;
        box->size = size;
        return object->Add<Kind>();
    }
    // Those that the pool has made and that are out.
    static List<Ref<Object>> Copies(const Ref<Object>& made) {
        List<Ref<Object>> found;
        // Compares each pool entry's prototype with the given one and takes only its active
        // copies, so shots that are already spent do not count.
        for (const Pool::Target& target : Data::self->objectPool->targets)
            for (const Ref<Object>& copy : target.spawnObjs)
                if (target.Obj == made && copy->IsActive()) found.Add(copy);
        return found;
    }
};
}  // namespace

TEST(Skill, ASuctionDragsWhoeverIsInItAtFirstAndLetsHimGo) {
    // The suction is shown either around the hero or 90 away from him. In the late case it is
    // moved onto him after its pull time of 0.2 s, when it must no longer catch anybody.
    for (const bool isLate : {false, true}) {
        SkillWorld world;
        const Ref<AbsorbAction> suction = SkillWorld::Zone<AbsorbAction>({0, 5, 90});
        const Ref<Object> mouth = Object::Make("Mouth", suction->object);
        suction->absorbPoint = mouth;
        suction->pullTime = 0.2f;
        suction->damageIntervalTime = 1;
        const auto meet = [&] {
            suction->object.SetPosition({0, 5, world.hero->object.Position().z});
        };
        if (!isLate) meet();
        const int hp = world.hero->curHp;
        suction->object.Show();
        world.Seconds(0.2f);
        if (isLate) meet();
        // The mouth is moved away from the hero, so that there is a distance over which his body
        // can be dragged.
        mouth->SetLocalPosition({0, 8, 20});
        world.Seconds(0.2f);
        EXPECT_EQ(world.hero->BeBossSkillMove(), !isLate);
        EXPECT_EQ(world.hero->curHp < hp, !isLate);
        // Hiding it in the middle of the pull must give back control at once. The body may take up
        // to half a second to return to its place under the hero.
        suction->object.Hide();
        EXPECT_FALSE(world.hero->IsDisControl());
        world.Seconds(0.5f);
        EXPECT_LT(world.hero->MyTFBody->LocalPosition().Length(), 0.1f);
    }
}

TEST(Skill, DrainsLifeAsLongAsItHolds) {
    SkillWorld world;
    const Ref<Enemy> wolf = world.Target(30);
    const Ref<AbsorbHp> bite = world.Zone<AbsorbHp>({0, 5, 30});
    bite->bePlayer = true;
    bite->parentBiont = world.hero;
    bite->absorbHp = 10;
    bite->absorbIntervalTime = 0.2f;
    world.hero->curHp = 20;
    bite->object.Show();
    world.Seconds(1.1f);
    // In 1.1 s an interval of 0.2 s passes five times, and 5 * 10 is 50. The tolerance of 10 is
    // one bite more or less.
    EXPECT_NEAR(wolf->maxHp - wolf->curHp, 50, 10);
    // The hero started at 20 and must gain at least what the wolf has lost.
    EXPECT_GE(world.hero->curHp - 20, wolf->maxHp - wolf->curHp);
}

TEST(Skill, SpawnerTellsItsMissilesHowLongToHover) {
    SkillWorld world;
    const Ref<Object> object = Object::Make("Spawner");
    object->Hide();
    object->SetPosition({0, 10, 20});
    const Ref<SpawnBullet> spawner = object->Add<SpawnBullet>();
    const Ref<Object> missile = Object::Make("HoverMissile");
    missile->Hide();
    missile->Add<T3Missile>();
    spawner->SpawnObjs = {missile};
    SpawnBullet::Spawn wave;
    wave.WaveNum = wave.SpawnNum = 1;
    wave.stopDelayTM = 0.7f;
    spawner->_Spawns = {wave};
    object->Show();
    // The wave is a single missile, and two frames are enough for it to appear. The hover time
    // must have reached the copy, not just the wave's own record.
    world.Frames(2);
    ASSERT_EQ(world.Copies(missile).Count(), 1);
    EXPECT_FLOAT_EQ(world.Copies(missile)[0]->Get<T3Missile>()->stopDelayTM, 0.7f);
}

TEST(Skill, RamStrikesTheHeroOnceEachTimeItIsShown) {
    SkillWorld world;
    const Ref<ZhuangJi> ram = world.Zone<ZhuangJi>({0, 5, 0});
    ram->isSelfDamege = true;
    ram->damageBase = 7;
    ram->attackType = HurtType::Red;
    const int hp = world.hero->curHp;
    // Each showing arms the ram anew for one blow, after which it hides itself. The total loss is
    // therefore 7 after the first round and 14 after the second, although the ram stays on the
    // hero for 0.3 s.
    for (int blow = 1; blow <= 2; ++blow) {
        ram->object.Show();
        world.Seconds(0.3f);
        EXPECT_EQ(hp - world.hero->curHp, 7 * blow);
        EXPECT_FALSE(ram->object.IsActive());
    }
}

TEST(Skill, LauncherFiresAndThenMarksTheHero) {
    SkillWorld world;
    const Ref<Object> shot = Object::Make("Fruit"), mark = Object::Make("Mark");
    shot->Hide();
    mark->Hide();
    const Ref<Object> object = Object::Make("Launcher");
    object->Hide();
    const Ref<ShowBullet> launcher = object->Add<ShowBullet>();
    launcher->bullets = {shot};
    launcher->firePoint = object;
    launcher->yuJingEffect = mark;
    object->Show();
    world.Seconds(1.2f);
    // After 1.2 s all three shots are out and the launcher is still at work. By 1.7 s it has set
    // one mark and hidden itself.
    EXPECT_EQ(world.Copies(shot).Count(), 3);
    EXPECT_TRUE(object->IsActive());
    world.Seconds(0.5f);
    EXPECT_FALSE(object->IsActive());
    EXPECT_EQ(world.Copies(mark).Count(), 1);
}
