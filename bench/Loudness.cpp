// How loud each sound is where the game plays it, through its own sources and mix. What the player
// does and gets, and what threatens him, has to stand above all that merely happens; and nothing
// may be silent, or so loud that it leaves the mix no room.
#include <numeric>
#include <set>

#include "Common.h"
#include "GameRun.h"
#include "core/SoundEffectMgr.h"
#include "engine/sound/Audio.h"
#include "engine/sound/AudioClip.h"

namespace {
// Sounds, and folders of them. All others merely happen.
const std::set<std::string> ownOnes{
    // his controls
    "ButtonBack", "ButtonClick", "ButtonPress", "ButtonStart", "PanelOpen", "WheelOpen",
    "WheelTick", "WheelStop", "Logo", "Goal", "Tick", "Refusal",
    // his shots, and what they do
    "ShotBeast", "ShotCar", "ShotJeep", "ShotMoto", "ShotPlane", "ShotRunner", "ShotTank",
    "Missile", "Flame", "Freeze", "Hit", "HitMetal", "WolfDeath", "PigSqueal", "BlastSmall",
    "BlastBig", "ShieldBreak", "BalloonBurst", "ToCar", "ToRobot", "Appear",
    // who speaks for him
    "Voices", "PetSkill", "SquadCall", "Thanks", "Pets/AntelopeVoice", "Pets/BadgerVoice",
    "Pets/FinchVoice", "Pets/LeopardVoice", "Pets/MonkeyVoice", "Pets/Beaten",
    // what he gets
    "Coin", "Gem", "Pop", "Heal", "Repair", "Buy", "Chest", "PacketOpen", "Reward", "RewardSmall",
    "LevelUp", "Star1", "Star2", "Star3", "WaveWon0", "WaveWon1", "WaveWon2", "Win", "Lose"};
const std::set<std::string> threats{
    "BossWarning", "Roar",         "RamRoar",    "Charge",       "FallWhistle", "Countdown",
    "MouseFuse",   "Hurt",         "BladeSwing", "BatHit",       "EarthBurst",  "EarthRumble",
    "BikeBell",    "Jingle",       "PigOrder",   "GeneralLaugh", "RichLaugh",   "Plea",
    "VacuumHowl",  "VacuumPull",   "Punch",      "Stamp",        "OrbHum",      "OrbShot",
    "Sky/EyeHum",  "Sky/TripleHum"};

constexpr int pairsOfFrame = 882;  // 0.02 s, left and right
constexpr int framesOfTenth = 5;
constexpr float longest = 6;    // seconds that are listened to
constexpr float silent = -45;   // dB
constexpr float fullest = 0.7;  // above, the mix makes room for it

struct Heard {
    std::string name;
    const char* group;
    double loudest = 0, peak = 0;

    bool MerelyHappens() const { return !*group; }
    double Decibels() const { return 20 * std::log10(std::max(loudest, 1e-6)); }
};

const char* GroupOf(const std::string& name) {
    const std::string folder = name.substr(0, name.find('/'));
    if (ownOnes.contains(name) || ownOnes.contains(folder)) return "his own";
    return threats.contains(name) ? "threat" : "";
}

// Adds up what is heard. Ears and a phone's speaker make little of low tones.
class Ear {
  public:
    void Listen(float sample) {
        low += (sample - low) * 0.05f;  // up to some 350 Hz
        const float heard = sample - low;
        energy += static_cast<double>(heard) * heard;
    }
    double Take() { return std::exchange(energy, 0); }

  private:
    float low = 0;
    double energy = 0;
};

void Listen(Heard& heard, float seconds) {
    std::array<float, 2 * pairsOfFrame> mix{};
    std::array<double, framesOfTenth> tenth{};
    Ear left, right;
    for (size_t frame = 0; static_cast<float>(frame) * Clock::step < seconds; ++frame) {
        World::Frame();
        Audio::Mix(mix.data(), pairsOfFrame);
        for (size_t i = 0; i < mix.size(); i += 2) {
            left.Listen(mix[i]);
            right.Listen(mix[i + 1]);
            heard.peak = std::max<double>({heard.peak, std::abs(mix[i]), std::abs(mix[i + 1])});
        }
        tenth[frame % framesOfTenth] = left.Take() + right.Take();
        const double energy = std::accumulate(tenth.begin(), tenth.end(), 0.0);
        heard.loudest =
            std::max(heard.loudest, std::sqrt(energy / (2 * pairsOfFrame * framesOfTenth)));
    }
}

Heard Play(const std::string& path) {
    const Ref<AudioClip> clip = Resources::Load<AudioClip>(path);
    const std::string name = path.substr(path.find('/') + 1);
    SoundEffectMgr& sounds = *SoundEffectMgr::self;
    if (clip->loops)
        sounds.SetPlayloopAC(clip);
    else
        sounds.SetPlayEffectAC(clip);
    Heard heard{name, GroupOf(name)};
    Listen(heard, std::min(clip->length, longest));
    sounds.SetLoopAudioStop();
    constexpr float ringsOn = 2.1f;  // the last notes of a tune
    Heard rest = heard;
    Listen(rest, ringsOn);
    return heard;
}

std::vector<Heard> PlayAll() {
    std::vector<Heard> all;
    for (const std::string& file : Resources::Below("Sounds"))
        if (file.ends_with(".xml")) all.push_back(Play(file.substr(0, file.size() - 4)));
    std::sort(all.begin(), all.end(),
              [](const Heard& a, const Heard& b) { return a.loudest > b.loudest; });
    return all;
}

// The sounds come with the loudest first.
int PrintAll(std::FILE* table, const std::vector<Heard>& all) {
    const auto quietest = std::find_if(all.rbegin(), all.rend(),
                                       [](const Heard& heard) { return !heard.MerelyHappens(); });
    int faults = 0;
    for (const Heard& heard : all) {
        const bool isInFront = heard.MerelyHappens() && heard.loudest > quietest->loudest;
        const char* const fault = heard.Decibels() < silent ? "silent"
                                  : heard.peak > fullest    ? "too full"
                                  : isInFront               ? "drowns what matters"
                                                            : "";
        faults += *fault != 0;
        std::fprintf(table, "%-22s %6.1f dB  peak %4.2f  %-8s %s\n", heard.name.c_str(),
                     heard.Decibels(), heard.peak, heard.group, fault);
    }
    return faults;
}
}  // namespace

int main() {
    std::FILE* const table = OnlyTheTable();
    if (!table) return 1;
    const World world;
    const Audio audio(Audio::Kind::Unheard);
    Object::Copy(Resources::Template("Core/Sounds"));
    World::Frame();
    World::Frame();
    return PrintAll(table, PlayAll()) > 0;
}
