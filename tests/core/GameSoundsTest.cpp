/*
 * Checks music, voices and effects against the two sound managers, with a real world whose clock
 * the tests advance. Looping and short effects borrow an audio source from an idle list and are
 * found by clip name while they hold it; music, speech and interface sounds have fixed sources.
 * Most tests ask for sounds, let time pass and then compare volumes, clips and the size of the
 * idle list, which is five when nothing plays.
 */
#include "core/GameWorld.h"
#include "core/SoundEffectMgr.h"
#include "core/SoundSpecialEffectMgr.h"
#include "core/TimeScale.h"
#include "core/UPlayerUtils.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"

namespace {
using enum AudioClipScene;

// Each test gets its own world and freshly made managers; the constructor and Restart share Start.
class GameSounds : public testing::Test {
  protected:
    GameSounds() { Start(); }
    void Start() {
        Object::Copy(Resources::Template("Core/Sounds"));
        // Both managers must have woken before their static pointers are read.
        world.Frames(2);
        game = SoundEffectMgr::self;
        special = SoundSpecialEffectMgr::instance;
    }
    void Restart() {
        // The old manager goes first and the saved settings are loaded next. Only then does Start
        // make new managers and replace both pointers, so a source taken before Restart must not
        // be used after it.
        game->object.DestroyNow();
        world.Restart();
        Start();
    }
    static Ref<AudioClip> Clip(const std::string& name) {
        return Resources::Load<AudioClip>("Sounds/" + name);
    }
    Ref<AudioSource> SourceOf(const std::string& name) const {
        const auto found = special->specialEffASDic.find(name);
        // A clip without an entry gives null, which is how the tests see that it has handed back
        // its source.
        return found == special->specialEffASDic.end() ? nullptr : found->second.audioSour;
    }
    int Idle() const { return special->specialEffectASLst.Count(); }

    GameWorld world;
    Ref<SoundEffectMgr> game;
    Ref<SoundSpecialEffectMgr> special;
};
}  // namespace

TEST_F(GameSounds, ALoopPlaysOnceUntilNobodyWantsIt) {
    const Ref<AudioClip> steps = Clip("Footstep");
    // Three wolves ask for the same clip but share one source, so the idle list shrinks from five
    // to four. Each close takes back one request, and only the third stops the loop.
    for (int wolf = 0; wolf < 3; ++wolf) special->SetPlaySpecialEffectAC(steps, true, Game);
    const Ref<AudioSource> source = SourceOf("Footstep");
    EXPECT_EQ(Idle(), 4);
    for (int wolf = 0; wolf < 3; ++wolf) {
        world.Seconds(2);
        EXPECT_TRUE(source->IsPlaying());
        special->SetCloseSpecialEffectAC(steps);
    }
    EXPECT_FALSE(source->IsPlaying());
    EXPECT_EQ(Idle(), 5);
}

TEST_F(GameSounds, AClipAskedForInTheOtherWayGivesUpItsSource) {
    const Ref<AudioClip> steps = Clip("Footstep");
    special->SetPlaySpecialEffectAC(steps, true, Game);
    // The second request differs in loop and scene, so it replaces the first instead of adding a
    // source. Closing the Game sounds then leaves it alone, and it frees itself at the end of its
    // length.
    special->SetPlaySpecialEffectAC(steps, false, UI);
    EXPECT_EQ(Idle(), 4);
    EXPECT_FALSE(SourceOf("Footstep")->loop);
    special->SetCloseAllAC(Game);  // it belongs to the screens now
    EXPECT_TRUE(SourceOf("Footstep"));
    world.Seconds(steps->length + 0.1f);
    EXPECT_FALSE(SourceOf("Footstep"));
    EXPECT_EQ(Idle(), 5);
}

TEST_F(GameSounds, SilenceHoldsForLateSoundsAndForTheNextStart) {
    // Six loops are one more than the idle sources, so a source added on demand has to be silent
    // too.
    const std::vector<std::string> names{"Footstep",   "EngineCar", "Gas",
                                         "EngineTank", "Whirlwind", "Roar"};
    game->SetAllSoundStop();
    for (const std::string& name : names) special->SetPlaySpecialEffectAC(Clip(name), true, Game);
    world.Frames();
    for (const std::string& name : names) EXPECT_EQ(SourceOf(name)->volume, 0) << name;
    // Regaining the focus must not turn the sound back on.
    World::SetProgramFocus(true);
    EXPECT_EQ(game->effectAS->volume, 0);
    Restart();
    EXPECT_EQ(game->bgAS->volume, 0);
    EXPECT_FALSE(SoundEffectMgr::beAllSoundPlay());
    game->SetAllSoundPlay();
    Restart();
    EXPECT_EQ(game->bgAS->volume, 1);
    // A stored 2 also starts the game in silence.
    UPlayerUtils::Save("SoundManager.beAllSoundPlay", 2);
    Restart();
    EXPECT_EQ(game->bgAS->volume, 0);
}

TEST_F(GameSounds, LoopsAreSilentInAPauseAndLeaveNoSilenceBehind) {
    special->SetPlaySpecialEffectAC(Clip("Footstep"), true, Game);
    TimeScale::SetPause(true);
    world.Frames(2);
    const Ref<AudioSource> source = SourceOf("Footstep");
    EXPECT_EQ(source->volume, 0);
    special->SetCloseAllAC(Game);
    TimeScale::SetPause(false);
    // The source was muted by the pause and freed during it. When the next clip borrows that same
    // source, it must be back at full volume.
    special->SetPlaySpecialEffectAC(Clip("Pop"), false, UI);
    EXPECT_EQ(SourceOf("Pop"), source);
    EXPECT_EQ(source->volume, 1);
}

TEST_F(GameSounds, ANewVoiceCutsTheOldOneAndEffectsDoNot) {
    game->SetPlayEffectAC(game->E_UI_Tank[0]);
    // The click goes elsewhere and leaves the voice on speakAS, while the voice below replaces it.
    game->SetPlayEffectAC(game->E_Btn_Click);
    EXPECT_EQ(game->speakAS->clip, game->E_UI_Tank[0]);
    const Ref<AudioClip> call = game->E_UI_CarI_PlayerI[2].playerI_Audio[1];
    EXPECT_NE(call, game->E_UI_CarI_PlayerI[3].playerI_Audio[1]);
    game->SetPlayEffectAC(call);
    EXPECT_EQ(game->speakAS->clip, call);
    EXPECT_TRUE(game->speakAS->IsPlaying());
}

TEST_F(GameSounds, MusicRisesWithFightsAndGivesWayToTheNextPiece) {
    const AudioSource& music = *game->bgAS;
    game->SetPlayBgAC(game->m_BG_Sky);
    world.Seconds(1);
    EXPECT_EQ(music.volume, 1);
    // Outside a running game the music stays at 1. On the road it sinks to between 0.2 and 0.7,
    // and a fight brings it back up over more than 0.2 s but less than 1.5 s.
    Data::self->beGameRunning = true;  // on the road
    world.Seconds(5);
    const float calm = music.volume;
    EXPECT_LT(calm, 0.7f);
    EXPECT_GT(calm, 0.2f);
    Data::self->isAttackMode = true;
    world.Seconds(0.2f);
    EXPECT_LT(music.volume, 0.9f);  // softly
    world.Seconds(1.3f);
    EXPECT_EQ(music.volume, 1);
    game->SetPlaySpeakAC(game->E_UI_Tank[0]);
    world.Seconds(0.5f);
    EXPECT_LT(music.volume, 1);

    game->SetPlayBgAC(game->M_BG_SkyBoss);
    // The old piece has to fade out first, so its clip is still there after two frames. The new
    // one takes over the same source within the next second.
    world.Frames(2);
    EXPECT_EQ(music.clip, game->m_BG_Sky);
    world.Seconds(1);
    EXPECT_EQ(music.clip, game->M_BG_SkyBoss);
    EXPECT_TRUE(music.IsPlaying());
    game->SetAllSoundStop();
    world.Seconds(1);
    EXPECT_EQ(music.volume, 0);
}
