// A chapter's scene holds what its goal asks for: otherwise its counter would end at a wrong
// number, or the level would end too early or never.
#include "bosses/Boss0_0.h"
#include "enemies/feiting.h"
#include "enemies/rooms/EnemyCreat.h"
#include "enemies/sky/FlyEnemyWave.h"
#include "engine/DataFile.h"
#include "engine/TestWorld.h"
#include "world/Cage.h"
#include "world/ChapterMgr.h"
#include "world/LevelEnds.h"

namespace {
// Totals over one whole scene. wavesOfEndRoom holds the count of the last end room read, so it is
// only clear in meaning when endRooms is 1.
struct Contents {
    int released = 0, cages = 0, rooms = 0, endRooms = 0, wavesOfEndRoom = 0;
    bool hasBoss = false, isEndedByBoss = false, hasEndPoint = false, isFlown = false,
         countsDistance = false;
};

// Builds the scene's objects from its file, adds up what each holds, and destroys it again before
// taking the next.
Contents Read(const std::string& scene) {
    Contents found;
    DataFile file("Scenes/" + scene + ".xml");
    for (Object* const object : file.Objects()) {
        for (const Ref<EnemyCreat>& room : object->GetAllInChildren<EnemyCreat>(true)) {
            ++found.rooms;
            for (const EnemyCreat::Wave& wave : room->EnemyWaves) {
                found.released += wave.Enemys.Count();
                // Gathered with |=, so one wave with a boss is enough and later waves without one
                // don't clear it.
                found.hasBoss |= !wave.BossEnemys.IsEmpty();
                for (const EnemyCreat::BossClass& boss : wave.BossEnemys) {
                    // Other bosses have no Boss0_0, so king may be null and is tested before its
                    // flag is read.
                    const Ref<Boss0_0> king = boss.Obj->Get<Boss0_0>();
                    found.isEndedByBoss |= king && king->IsHaveBigBoss;
                }
            }
            if (!room->isEndAttackRoom) continue;
            ++found.endRooms;
            found.wavesOfEndRoom = room->EnemyWaves.Count();
        }
        for (const Ref<feiting>& airship : object->GetAllInChildren<feiting>(true))
            found.released += airship->monsterNum;
        found.cages += static_cast<int>(object->GetAllInChildren<Cage>(true).size());
        found.hasEndPoint |= bool(object->GetInChildren<WinPoint>(true));
        found.isFlown |= bool(object->GetInChildren<FlyEnemyWave>(true));
        found.countsDistance |= bool(object->GetInChildren<ReachEndFlyMode>(true));
        object->DestroyNow();
    }
    return found;
}
}  // namespace

TEST(Chapters, EachHoldsWhatItsGoalAsksFor) {
    const TestWorld world;
    const Ref<ChapterMgr> director = Resources::Template("Core/Chapters")->Get<ChapterMgr>();
    for (const ChapterMgr::ChapterContrl& row : director->chaptersCtrl) {
        // Names the chapter in a failure, since the same checks run for each row.
        SCOPED_TRACE(row.chapterName);
        const Contents scene = Read(row.chapterName);
        // Holds both ways: a distance chapter needs a ReachEndFlyMode, and other chapters must not
        // have one.
        EXPECT_EQ(scene.countsDistance, row.chapterType == ChapterTargetType::FlyDistance);
        // Stays 0 for the goals that don't set it, and the check after the switch then demands
        // that no room be an end room.
        int endRooms = 0;
        switch (row.chapterType) {
            case ChapterTargetType::Resuce_Animal:
                // Enemies of the waves and those of airships count together: waves of 3 and 4 with
                // an airship of 5 make 12, which must be exactly the row's number.
                EXPECT_EQ(scene.released, row.resuceAnimalNum);
                endRooms = 1;
                break;
            case ChapterTargetType::Resuce_Animal_Mode:
                EXPECT_EQ(scene.wavesOfEndRoom, row.resuceAnimalModeNums);
                endRooms = 1;
                break;
            case ChapterTargetType::Limit_Time:
                EXPECT_EQ(scene.rooms, 1);
                break;
            case ChapterTargetType::Resuce_Boss:
                EXPECT_TRUE(scene.hasBoss);
                // Flown scenes and those with a king that has a big boss must do without an end
                // room; other boss chapters need exactly one.
                endRooms = scene.isFlown || scene.isEndedByBoss ? 0 : 1;
                break;
            case ChapterTargetType::Reach_End:
                EXPECT_TRUE(scene.hasEndPoint || scene.isFlown);
                break;
            case ChapterTargetType::SmashCage:
                EXPECT_EQ(scene.cages, row.smashCageNum);
                break;
            case ChapterTargetType::FlyDistance:
                EXPECT_TRUE(scene.isFlown);
                break;
        }
        EXPECT_EQ(scene.endRooms, endRooms);
    }
}
