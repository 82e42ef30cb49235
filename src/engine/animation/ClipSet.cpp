/*
 * Parses the key texts of clips and samples them into rows of values, one value for each track, so
 * that playing needs only a blend of two neighbouring rows. OnLoaded first settles the part names,
 * then samples the set's own clips, and last adds the base's clips, which are not prepared again.
 * PartKeys joins the attributes of a part into channels, and tracks exist only for channels that
 * have something to say. A clip with a fault is reported and stays in the set without tracks.
 */
#include "engine/animation/ClipSet.h"

#include <sstream>

#include "engine/Bind.h"
#include "engine/DidYouMean.h"
#include "engine/Log.h"
#include "engine/animation/Ease.h"

BIND_RECORD(AnimationClip::Part) {
    FIELDS(name, x, y, z, pitch, yaw, roll, about, scale, squash, colour, alpha, shown);
}
BIND_RECORD(AnimationClip::Event) {
    FIELDS(at, call, value);
}
BIND_RECORD(AnimationClip) {
    FIELDS(name, length, loop, fileLine);
    FIELD_AS("part", parts);
    FIELD_AS("event", events);
}
BIND(ClipSet, Resource) {
    FIELDS(base, parts);
    FIELD_AS("clip", clips);
}

namespace {
using Channel = AnimationClip::Channel;
constexpr float samplesASecond = 60;
constexpr float longestClip = 60;  // seconds: a wrong number in a file must not eat all memory

// The keys of one attribute.
template <class T>
class Keys {
  public:
    explicit Keys(const std::string& text) {
        std::istringstream words(text);
        for (std::string word; words >> word;) {
            // ".3:20:OutBack" splits into time .3, value 20 and the ease. Without a second colon
            // `second` is npos, and substr then simply takes the rest of the word as the value.
            const size_t first = word.find(':'), second = word.find(':', first + 1);
            if (first == std::string::npos) throw Error("\"" + word + "\" is no time:value");
            Key key{values::Parse<float>(word.substr(0, first)),
                    values::Parse<T>(word.substr(first + 1, second - first - 1))};
            if (second != std::string::npos)
                key.ease = values::Parse<Ease>(word.substr(second + 1));
            // Equal times are allowed and make a jump: the later key in the text takes over at
            // that moment.
            if (!keys.empty() && key.time < keys.back().time)
                throw Error("the keys \"" + text + "\" are not in the order of time");
            keys.push_back(key);
        }
    }
    explicit operator bool() const { return !keys.empty(); }

    // Before the first key its value holds, and after the last key the last one's. For "0:0
    // .3:20:OutBack 1:0" at .15 the share is .5, which OutBack shapes on the way from 0 to 20.
    T At(float time, T otherwise) const {
        if (keys.empty()) return otherwise;
        const auto after =
            std::find_if(keys.begin(), keys.end(), [&](const Key& key) { return key.time > time; });
        if (after == keys.begin()) return after->value;
        if (after == keys.end()) return keys.back().value;
        // `before` lies at or before the time and `after` beyond it, so the divisor is never 0,
        // even among keys of equal time.
        const Key& before = *(after - 1);
        const float share = (time - before.time) / (after->time - before.time);
        return Between(before.value, after->value, Eased(after->ease, share));
    }
    // Jumps from key to key.
    T Held(float time) const {
        // Needs at least one key; Has is asked before a track of this channel is made. Before the
        // first key its value counts already.
        T value = keys.front().value;
        for (const Key& key : keys)
            if (key.time <= time) value = key.value;
        return value;
    }

  private:
    struct Key {
        float time;
        T value;
        Ease ease = Ease::InOutSine;
    };
    static float Between(float a, float b, float t) { return a + (b - a) * t; }
    static Colour Between(Colour a, Colour b, float t) { return Lerp(a, b, t); }

    std::vector<Key> keys;
};

// All keys of one part, and how they join into the values of its channels.
class PartKeys {
  public:
    explicit PartKeys(const AnimationClip::Part& part)
        : x(part.x),
          y(part.y),
          z(part.z),
          pitch(part.pitch),
          yaw(part.yaw),
          roll(part.roll),
          scale(part.scale),
          squash(part.squash),
          alpha(part.alpha),
          shown(part.shown),
          colour(part.colour),
          about(part.about) {}

    bool Has(Channel channel) const {
        switch (channel) {
            case Channel::Move:
                // The fixed point alone calls for a Move track, because turning or scaling about
                // it shifts the part.
                return x || y || z || about != Vector3::zero;
            case Channel::Turn:
                return pitch || yaw || roll;
            case Channel::Scale:
                return scale || squash;
            case Channel::Tint:
                return colour || alpha;
            case Channel::Shown:
                return bool(shown);
        }
        return false;
    }

    Vector4 At(Channel channel, float time) const {
        switch (channel) {
            case Channel::Move: {
                const Vector3 way{x.At(time, 0), y.At(time, 0), z.At(time, 0)};
                // Moves the part back by as much as turn and scale carry the fixed point away.
                // With `about` (0, 1, 0) and a roll of 180 degrees the point lands on (0, -1, 0),
                // so the part moves by (0, 2, 0) and the point is again at (0, 1, 0).
                const Vector3 to = way + about - TurnAt(time) * (ScaleAt(time) * about);
                return {to.x, to.y, to.z, 0};
            }
            case Channel::Turn: {
                const Quaternion turn = TurnAt(time);
                return {turn.x, turn.y, turn.z, turn.w};
            }
            case Channel::Scale: {
                const Vector3 size = ScaleAt(time);
                return {size.x, size.y, size.z, 0};
            }
            case Channel::Tint: {
                const Colour tint = colour.At(time, Colour());
                // The alpha keys multiply the alpha of the colour keys, so both can be used at
                // once.
                return {tint.r, tint.g, tint.b, tint.a * alpha.At(time, 1)};
            }
            case Channel::Shown:
                return {shown.Held(time), 0, 0, 0};
        }
        return {};
    }

  private:
    Quaternion TurnAt(float time) const {
        return Quaternion::Euler({pitch.At(time, 0), yaw.At(time, 0), roll.At(time, 0)});
    }
    Vector3 ScaleAt(float time) const {
        const float all = scale.At(time, 1), height = squash.At(time, 1);
        // Keeps the volume while the height changes: scale 1 with squash .25 gives width 2, and 2
        // * .25 * 2 is 1 again. The lower limit avoids a division by 0 and holds the width to ten
        // times the scale.
        const float width = all / std::sqrt(std::max(height, 0.01f));
        return {width, all * height, width};
    }

    Keys<float> x, y, z, pitch, yaw, roll, scale, squash, alpha, shown;
    Keys<Colour> colour;
    Vector3 about;
};
}  // namespace

Vector4 AnimationClip::RestOf(Channel channel) {
    switch (channel) {
        case Channel::Move:
            return {0, 0, 0, 0};
        case Channel::Turn:
            return {0, 0, 0, 1};
        case Channel::Shown:
            // Outside the 0 and 1 that clips use, so it can be told from both.
            return {-1, 0, 0, 0};
        default:
            return {1, 1, 1, 1};
    }
}

// Blends linearly between two rows, so a rotation between them is not quite of unit length, and a
// Shown value that changes there comes out as a fraction.
void AnimationClip::Read(float time, std::vector<Vector4>& values) const {
    values.resize(tracks.size());
    const float place = Clamp01(time) * static_cast<float>(steps);
    // There are steps + 1 rows. At time 1 with 48 steps the place is 48; the limit gives step 47
    // with share 1, which reads the last row and nothing beyond it.
    const int step = std::min(static_cast<int>(place), steps - 1);
    const float share = place - static_cast<float>(step);
    const Vector4* const before = samples.data() + static_cast<size_t>(step) * tracks.size();
    const Vector4* const after = before + tracks.size();
    for (size_t i = 0; i < tracks.size(); ++i)
        values[i] = before[i] * (1 - share) + after[i] * share;
}

// The result points into `clips`, so the list must not change while someone holds it.
const AnimationClip* ClipSet::Find(const std::string& name) const {
    for (const AnimationClip& clip : clips)
        if (clip.name == name) return &clip;
    return nullptr;
}

int ClipSet::PartNumber(const std::string& name) const {
    const auto found = std::find(partNames.begin(), partNames.end(), name);
    if (found == partNames.end())
        throw Error("no figure has a part \"" + name + "\"" + DidYouMean(name, partNames));
    return static_cast<int>(found - partNames.begin());
}

void ClipSet::OnLoaded() {
    // Number 0 is the empty name, which stands for the animator's own object.
    partNames = {""};
    // The base's names keep their numbers, because its clips are copied with tracks that already
    // refer to them. Base parts "Body Head" are 1 and 2, so an own "Tail" becomes 3.
    if (base) partNames = base->partNames;
    std::istringstream words(parts);
    for (std::string word; words >> word;) partNames.push_back(word);
    // Must come before the base's clips are added, or they would be sampled again and their faults
    // reported under this file's path.
    PrepareOwn();
    if (!base) return;
    for (const AnimationClip& clip : base->clips)
        if (!Find(clip.name)) clips.push_back(clip);
}

void ClipSet::PrepareOwn() {
    for (AnimationClip& clip : clips) {
        const auto report = [&](const std::string& fault) {
            Log::Error("data/" + path + ".xml:" + std::to_string(clip.fileLine) + ": clip " +
                       clip.name + ": " + fault);
        };
        // Written with a negation so that a length that is not a number is cut as well.
        if (!(clip.length <= longestClip)) {
            report("it is cut to " + std::to_string(std::lround(longestClip)) + " seconds");
            clip.length = longestClip;
        }
        try {
            Prepare(clip);
        } catch (const std::exception& error) {
            report(error.what());
        }
    }
}

// Samples all keys beforehand: playing is then a matter of reading and blending two rows.
void ClipSet::Prepare(AnimationClip& clip) const {
    clip.tracks.clear();
    clip.samples.clear();
    // The clip stays in the set after the error, so it is given a usable length first.
    if (clip.length <= 0) {
        clip.length = 1;
        throw Error("it has no length");
    }
    // Length 0.8 gives 48 steps; a clip too short for one sample still gets one step, as Read
    // needs two rows.
    clip.steps = std::max(1, static_cast<int>(std::lround(clip.length * samplesASecond)));
    std::vector<std::pair<PartKeys, AnimationClip::Track>> tracks;
    // All texts are parsed and part names looked up before sampling starts, so a fault here leaves
    // the clip with neither tracks nor samples.
    for (const AnimationClip::Part& part : clip.parts) {
        const PartKeys keys(part);
        for (const Channel channel :
             {Channel::Move, Channel::Turn, Channel::Scale, Channel::Tint, Channel::Shown})
            if (keys.Has(channel)) tracks.push_back({keys, {PartNumber(part.name), channel, true}});
    }
    for (int step = 0; step <= clip.steps; ++step) {
        const float time = static_cast<float>(step) / static_cast<float>(clip.steps);
        for (size_t i = 0; i < tracks.size(); ++i) {
            auto& [keys, track] = tracks[i];
            Vector4 value = keys.At(track.channel, time);
            if (step > 0) {
                // The same track one row earlier: with 3 tracks, the second value of row 1 is
                // added at index 4 and compared with index 1.
                const Vector4 last = clip.samples[clip.samples.size() - tracks.size()];
                // Rotations have two signs; neighbours share theirs so that they blend.
                if (track.channel == Channel::Turn && Dot(value, last) < 0) value = value * -1;
                // Compared after the change of sign, so that a mere flip does not count as
                // movement.
                track.isConstant &= value == last;
            }
            clip.samples.push_back(value);
        }
    }
    // Copied only now, when isConstant is settled for the whole clip.
    for (const auto& [keys, track] : tracks) clip.tracks.push_back(track);
}
