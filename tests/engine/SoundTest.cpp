/*
 * Checks sound from the clip to the mixed samples, without a device. Record makes a whole
 * recording of a clip, Mixer turns playing sounds into floats with the two sides in turn, and
 * Level and LargestJump measure loudness and clicks. Other tests follow a source by the clock,
 * compare the two ears, and read notes from their text. The game's own sounds and music are loaded
 * as well, so a change to those files can fail a test here.
 */
#include <numeric>

#include "engine/DataFolder.h"
#include "engine/TestWorld.h"
#include "engine/sound/Audio.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Recording.h"
#include "engine/sound/Score.h"

namespace {
std::shared_ptr<Recording> Record(const AudioClip& clip) {
    // A recording is made piece by piece, so it has to be driven until it is whole before its
    // samples can be judged.
    auto recording = std::make_shared<Recording>(clip);
    while (!recording->IsWhole()) recording->MakeMore();
    return recording;
}

// The root of the mean square: 0.6 and -0.8 give the root of 0.5, about 0.71. An empty list gives
// 0 / 0, which is no number and passes no comparison.
float Level(const std::vector<float>& samples) {
    return std::sqrt(std::inner_product(samples.begin(), samples.end(), samples.begin(), 0.f) /
                     static_cast<float>(samples.size()));
}

// Compares each sample with the next one of the same side, two floats on. Just the side that
// `begin` points to is measured.
float LargestJump(const float* begin, const float* end) {
    float jump = 0;
    for (; begin + 2 < end; begin += 2) jump = std::max(jump, std::abs(begin[2] - begin[0]));
    return jump;
}
}  // namespace

TEST(Sound, SourcesPlayByTheRealClockWithoutADevice) {
    TestWorld world;
    AudioClip clip;
    clip.length = 1;
    const Ref<AudioSource> source = world.Add<AudioSource>()->Get<AudioSource>();
    source->clip = clip;
    source->Play();
    // Game time stands still, yet the source must go on. It plays 0.9 s, the paused second doesn't
    // count, and 0.2 s more take it past its length of 1 s.
    Clock::timeScale = 0;
    world.Seconds(0.9f);
    EXPECT_TRUE(source->IsPlaying());
    source->Pause();
    world.Seconds(1);
    EXPECT_FALSE(source->IsPlaying());
    source->Resume();
    EXPECT_TRUE(source->IsPlaying());
    world.Seconds(0.2f);
    EXPECT_FALSE(source->IsPlaying());
    Clock::timeScale = 1;

    // Starting half way leaves 0.5 s to play, so it is over after 0.6.
    source->offset = 0.5f;
    source->Play();
    world.Seconds(0.6f);
    EXPECT_FALSE(source->IsPlaying());

    source->loop = true;
    source->Play();
    world.Seconds(5);
    EXPECT_TRUE(source->IsPlaying());
    source->FadeOut(0.5f);
    world.Seconds(0.4f);
    EXPECT_TRUE(source->IsPlaying());
    // After 0.4 of 0.5 s a fifth of the loudness is left, which takes 0.1 s more. A fade that
    // began again from full would still be heard 0.2 s later.
    source->FadeOut(0.5f);  // goes on from where it is
    world.Seconds(0.2f);
    EXPECT_FALSE(source->IsPlaying());

    source->Play();
    const Ref<AudioSource> copy = Object::Copy(source->object)->Get<AudioSource>();
    EXPECT_TRUE(copy->clip == source->clip && copy->loop);
    EXPECT_FALSE(copy->IsPlaying());
    // Hiding stops the source for good. It loops, so it can't have ended by itself, and showing
    // the object doesn't start it again.
    source->object.Hide();
    source->object.Show();
    EXPECT_FALSE(source->IsPlaying());
}

TEST(Sound, DistanceAndSideAreHeard) {
    TestWorld world;
    Audio::listener = world.Add("Ears");
    Audio::listener->SetPosition({0, 0, 100});
    // Full loudness up to a distance of 10, silence from 30 on. The listener is at z 100, so 120
    // is 20 away: (30 - 20) / (30 - 10) is 0.5. With both ranges zero, as below, distance doesn't
    // matter.
    const auto hear = [](float x, float z) { return Audio::Ears({x, 0, z}, 10, 30); };
    EXPECT_EQ(hear(0, 105).x, 1);
    EXPECT_NEAR(hear(0, 120).x, 0.5f, 1e-5f);
    EXPECT_EQ(hear(0, 140).x, 0);
    EXPECT_EQ(Audio::Ears({0, 0, 900}, 0, 0).x, 1);
    // x is the left ear and y the right. Once the listener has turned round, the same place is on
    // the other side.
    EXPECT_GT(hear(9, 100).y, hear(9, 100).x);
    Audio::listener->SetRotation(Quaternion::Euler({0, 180, 0}));
    EXPECT_LT(hear(9, 100).y, hear(9, 100).x);
}

TEST(Sound, NotesAreReadFromTheirText) {
    TestWorld world;
    DataFolder data;
    data.Write("Tune.xml", R"(<AudioClip tempo="120" order="A A">
        <voice name="v" instrument="piano" from="g3"/>
        <section name="A" chords="C | Am F | G7">
            <line voice="v" notes="1 . 8+10 - | c eb5! f# -"/>
        </section></AudioClip>)");
    const Ref<AudioClip> tune = Resources::Load<AudioClip>("Tune");
    // At tempo 120 a beat is 0.5 s, so three bars of four beats last 6 s, and the order plays the
    // section twice.
    EXPECT_EQ(tune->length, 12);
    std::string heard;
    for (const Score::Note& note : tune->Notes()->notes)
        if (note.at < 6)
            heard += std::to_string(note.key) + "@" + std::to_string(note.at).substr(0, 3) + "/" +
                     std::to_string(note.length).substr(0, 3) + " ";
    // The line begins anew in the third bar, over the chord of that bar.
    EXPECT_EQ(heard,
              "60@0.0/0.5 72@1.0/1.0 76@1.0/1.0 60@2.0/0.5 75@2.5/0.5 66@3.0/1.0 "
              "55@4.0/0.5 67@5.0/1.0 71@5.0/1.0 ");

    for (const std::string wrong : {"h", "1.", "c9", "22", "+1"}) {
        data.Write("Wrong" + wrong + ".xml",
                   R"(<AudioClip order="A"><voice name="v" instrument="piano"/>
            <section name="A" chords="C"><line voice="v" notes=")" +
                       wrong + R"("/></section></AudioClip>)");
        world.errors.clear();
        const Ref<AudioClip> broken = Resources::Load<AudioClip>("Wrong" + wrong);
        EXPECT_EQ(world.errors.size(), 1u) << wrong;
        // A wrong note costs one error, and what is left of the clip must still be playable.
        EXPECT_NO_THROW(Record(*broken)) << wrong;
    }
    data.Write("Endless.xml", R"(<AudioClip length="1e12"/>)");
    world.errors.clear();
    // An absurd length is refused and becomes 0. Making a recording of it would take practically
    // forever.
    EXPECT_EQ(Resources::Load<AudioClip>("Endless")->length, 0);
    EXPECT_EQ(world.errors.size(), 1u);
}

TEST(Sound, LoopsRunOnOverTheirSeamAndStopsDoNotClick) {
    AudioClip engine;
    engine.length = 0.5f;
    engine.loops = true;
    SoundLayer hum;
    hum.wave = Wave::Sine;
    // 101 waves a second make 50.5 in half a second, so the end doesn't meet the beginning by
    // itself.
    hum.pitch = {{0, 101}};  // no whole number of waves
    hum.loudness = {{0, 0.9f}};
    hum.cutoff = {{0, 400}};
    engine.layer.Add(hum);

    auto sound = std::make_shared<PlayingSound>();
    sound->recording = Record(engine);
    sound->loops = true;
    sound->left = sound->right = 1;
    Mixer mixer;
    mixer.Add(sound);
    constexpr int lap = Recording::rate / 2;
    // Two laps with two floats per moment, so the seam lies 2 * lap floats in.
    std::vector<float> heard(4 * lap);
    mixer.Mix(heard.data(), 2 * lap);
    EXPECT_LT(std::abs(heard[0]), 0.001f);  // it begins in the middle of a wave
    const float* const seam = heard.data() + 2 * lap;
    // Ten moments on either side of the seam may jump hardly more than the wave does anywhere
    // before it.
    EXPECT_LT(LargestJump(seam - 20, seam + 20), 1.05f * LargestJump(heard.data(), seam - 20));
    EXPECT_GT(Level(heard), 0.3f);

    sound->isStopped = true;
    std::vector<float> end(2048);
    // A stopped sound fades out within these 1024 moments instead of breaking off. It is over when
    // they are mixed.
    mixer.Mix(end.data(), 1024);
    EXPECT_LT(std::abs(end.back()), 0.01f);
    EXPECT_LT(LargestJump(end.data(), end.data() + end.size()), 0.02f);
    EXPECT_TRUE(sound->isOver);
    // The buffer still holds the fading end, so silence here also shows that Mix replaces what was
    // in it.
    mixer.Mix(end.data(), 1024);
    EXPECT_EQ(Level(end), 0);
}

// Whoever mends a sound can't make it break up, thump or vanish unseen.
TEST(Sound, TheGamesSoundsAreCleanAndHeard) {
    TestWorld world;
    for (const std::string& file : Resources::Below("Sounds")) {
        if (!file.ends_with(".xml")) continue;
        const Ref<AudioClip> clip = Resources::Load<AudioClip>(file.substr(0, file.size() - 4));
        ASSERT_TRUE(clip) << file;
        const std::shared_ptr<Recording> recording = Record(*clip);
        std::vector<float> samples;
        // Two samples per moment, one for each side, brought from 16 bits to the range from -1 to
        // 1.
        for (int i = 0; i < 2 * recording->Size(); ++i)
            samples.push_back(recording->Samples()[i] / 32768.f);
        const auto [lowest, highest] = std::minmax_element(samples.begin(), samples.end());
        EXPECT_LT(std::max(*highest, -*lowest), 0.99f) << file << " is too loud";
        EXPECT_GT(Level(samples), 0.005f) << file << " is hardly heard";
        // A mean away from zero shifts the whole sound, which thumps when it starts or stops.
        const float mean = std::accumulate(samples.begin(), samples.end(), 0.f) /
                           static_cast<float>(samples.size());
        EXPECT_LT(std::abs(mean), 0.01f) << file << " is off its centre";
        // A looping sound goes on at its beginning, so its last sample need not be near zero.
        if (clip->loops) continue;
        EXPECT_LT(std::abs(samples.back()), 0.005f) << file << " ends in a click";
    }
    for (const std::string& file : Resources::Below("Music"))
        EXPECT_GT(Resources::Load<AudioClip>(file.substr(0, file.size() - 4))->length, 60) << file;
    EXPECT_TRUE(Resources::Template("Core/Sounds"));
    EXPECT_TRUE(world.errors.empty());
}
