/*
 * Moves the parts of a figure as the clips of several layers say, with every value taken relative
 * to the part's rest. Hold must come first, because it finds the parts and records their rest;
 * Play then gives a layer its clip and notes from where each part must blend; Move, called each
 * frame, writes the result. While a layer has blends, Move shows those, and afterwards the plain
 * clip. Tracks refer to parts by number, so `parts` keeps the order of the names in the set.
 */
#include "engine/animation/Puppet.h"

#include <utility>

#include "engine/animation/Animator.h"
#include "engine/picture/Graphic.h"

namespace {
// The nearest part of this name: all of one depth before those below them.
Ref<Object> FindPart(Object& figure, const std::string& name) {
    if (name.empty()) return figure;
    std::vector<Ref<Object>> depth = figure.Children();
    while (!depth.empty()) {
        std::vector<Ref<Object>> below;
        for (const Ref<Object>& part : depth) {
            if (part->name == name) return part;
            // A part with an animator can itself be found by name, but the search does not go
            // below it.
            if (part->Get<Animator>()) continue;
            for (const Ref<Object>& child : part->Children()) below.push_back(child);
        }
        depth = std::move(below);
    }
    return nullptr;
}

Vector3 Divided(Vector3 a, Vector3 b) {
    // A rest scale of 0 cannot be divided by. The factor 1 stands in, and multiplying by the rest
    // in Write gives 0 again.
    const auto divide = [](float x, float y) { return y != 0 ? x / y : 1; };
    return {divide(a.x, b.x), divide(a.y, b.y), divide(a.z, b.z)};
}

bool IsPose(AnimationClip::Channel channel) {
    // Depends on the order of the enumeration: channels up to Scale are blended, those after it
    // take their new value at once.
    return channel <= AnimationClip::Channel::Scale;
}

Vector4 Mix(Vector4 a, Vector4 b, float t, AnimationClip::Channel channel) {
    // A quaternion and its negative are the same turn. When the two lie on opposite sides, a is
    // negated, which makes its factor t - 1, so that the blend takes the shorter way.
    const bool isFar = channel == AnimationClip::Channel::Turn && Dot(a, b) < 0;
    return a * (isFar ? t - 1 : 1 - t) + b * t;
}
}  // namespace

void Puppet::Hold(Object& figure, const ClipSet* set) {
    // Playing nothing turns all that the old clips moved into blends back to rest. With the same
    // set these stay pending, and the next Play picks them up as unfinished.
    for (size_t i = 0; i < layers.size(); ++i) Play(i, nullptr, 0);
    if (set == held) return;  // the next clips take the parts over as they stand
    // The new clips may not know what the old ones moved.
    Move({}, 0);
    held = set;
    layers.clear();
    parts.clear();
    if (!set) return;
    for (const std::string& name : set->partNames) {
        Part& part = parts.emplace_back();
        part.object = FindPart(figure, name);
        // A part that is not found keeps its empty entry, since the numbers in the tracks would
        // otherwise point to the wrong parts.
        if (!part.object) continue;
        part.at = part.object->LocalPosition();
        part.turn = part.object->LocalRotation();
        part.scale = part.object->LocalScale();
        part.isShown = part.object->IsActiveSelf();
    }
    for (const AnimationClip& clip : set->clips)
        for (const AnimationClip::Track& track : clip.tracks)
            if (track.channel == Channel::Tint)
                FindGraphics(parts[static_cast<size_t>(track.part)]);
}

// Now, because game code may later colour the figure for a while.
void Puppet::FindGraphics(Part& part) {
    // Several clips may tint the same part; its graphics are gathered once, with the colours they
    // have at rest.
    if (!part.object || !part.graphics.empty()) return;
    for (const Ref<Graphic>& graphic : part.object->GetAllInChildren<Graphic>(true))
        part.graphics.emplace_back(graphic, graphic->colour);
}

void Puppet::Play(size_t place, const AnimationClip* clip, float blendSeconds) {
    while (layers.size() <= place) layers.emplace_back();
    Layer& layer = layers[place];
    // Notes where the part stands at this moment as the start of the blend. Parts that the figure
    // lacks get none.
    const auto blendTo = [&](int part, Channel channel, int track) {
        const Part& moved = parts[static_cast<size_t>(part)];
        if (moved.object) layer.blends.push_back({part, channel, Read(moved, channel), track});
    };
    // A blend that is still under way left parts between two clips: they go on from there.
    const std::vector<Blend> unfinished = std::exchange(layer.blends, {});
    const AnimationClip* const old = std::exchange(layer.clip, clip);
    const size_t count = clip ? clip->tracks.size() : 0;
    for (size_t i = 0; i < count; ++i)
        blendTo(clip->tracks[i].part, clip->tracks[i].channel, static_cast<int>(i));
    // Whatever the old clip moved and the new one does not must return to rest. If the old clip
    // moves parts 1 and 2 and the new one just 2, part 2 blends to its track and part 1 gets track
    // -1. The new tracks must already be in the list for this check to work.
    const auto backToRest = [&](int part, Channel channel) {
        for (const Blend& blend : layer.blends)
            if (blend.part == part && blend.channel == channel) return;
        blendTo(part, channel, -1);
    };
    if (old)
        for (const AnimationClip::Track& track : old->tracks) backToRest(track.part, track.channel);
    for (const Blend& blend : unfinished) backToRest(blend.part, blend.channel);
    layer.blendSeconds = blendSeconds;
    layer.blended = 0;
    // Places in a clip run from 0 to 1, so -1 matches none and the next Move cannot take the layer
    // for already shown.
    layer.time = -1;
}

void Puppet::Move(const std::vector<float>& times, float passed) {
    // A part that two layers move is written by both, each time.
    const bool isShared = layers.size() > 1;
    for (size_t i = 0; i < layers.size(); ++i) {
        Layer& layer = layers[i];
        const float time = i < times.size() ? times[i] : 0;
        // A lone layer whose time stands still has nothing new to write. With several layers each
        // must write again, in order, for the last to win.
        if (layer.time == time && layer.blends.empty() && !isShared) continue;
        layer.time = time;
        // `values` is one buffer for all layers, indexed by track. It is filled here and used up
        // before the next layer's turn.
        if (layer.clip) layer.clip->Read(layer.time, values);
        if (layer.blends.empty())
            ShowClip(layer, isShared);
        else
            ShowBlend(layer, passed);
    }
}

void Puppet::ShowClip(const Layer& layer, bool constantToo) {
    if (!layer.clip) return;
    for (size_t i = 0; i < layer.clip->tracks.size(); ++i) {
        const AnimationClip::Track& track = layer.clip->tracks[i];
        // The end of the blend has already written the constant tracks, so they are repeated just
        // where another layer may have written over them.
        if (!track.isConstant || constantToo)
            Write(parts[static_cast<size_t>(track.part)], track.channel, values[i]);
    }
}

void Puppet::ShowBlend(Layer& layer, float passed) {
    layer.blended += passed;
    // A blend of 0 seconds takes the second branch, which also avoids dividing by zero. 0.1 of 0.4
    // seconds gives a share of 0.25.
    const float share = layer.blended < layer.blendSeconds ? layer.blended / layer.blendSeconds : 1;
    // The start stays fixed while the target is read anew from the running clip, so the parts join
    // a moving clip without a jump at the end.
    for (const Blend& blend : layer.blends) {
        const Vector4 to = blend.track < 0 ? AnimationClip::RestOf(blend.channel)
                                           : values[static_cast<size_t>(blend.track)];
        const bool isThere = share >= 1 || !IsPose(blend.channel);
        Write(parts[static_cast<size_t>(blend.part)], blend.channel,
              isThere ? to : Mix(blend.from, to, share, blend.channel));
    }
    if (share >= 1) layer.blends.clear();
}

// How a part stands, seen from its rest.
Vector4 Puppet::Read(const Part& part, Channel channel) const {
    const Object& object = *part.object;
    if (channel == Channel::Move) {
        const Vector3 way = object.LocalPosition() - part.at;
        return {way.x, way.y, way.z, 0};
    }
    if (channel == Channel::Turn) {
        // The inverse of what Write does: rest times (inverse rest times current) is the current
        // turn again. Move and Scale are paired with Write in the same way.
        const Quaternion turn = part.turn.Inverse() * object.LocalRotation();
        return {turn.x, turn.y, turn.z, turn.w};
    }
    if (channel == Channel::Scale) {
        const Vector3 scale = Divided(object.LocalScale(), part.scale);
        return {scale.x, scale.y, scale.z, 0};
    }
    // The other channels are not blended, so this start value is never mixed in.
    return AnimationClip::RestOf(channel);
}

void Puppet::Write(Part& part, Channel channel, const Vector4& value) {
    Object* const object = part.object.Get();
    if (!object) return;
    switch (channel) {
        case Channel::Move:
            return object->SetLocalPosition(part.at + Vector3{value.x, value.y, value.z});
        case Channel::Turn:
            return object->SetLocalRotation(part.turn *
                                            Quaternion{value.x, value.y, value.z, value.w});
        case Channel::Scale:
            return object->SetLocalScale(part.scale * Vector3{value.x, value.y, value.z});
        case Channel::Tint:
            // The clip's colour multiplies the resting one, so a white tint leaves each graphic as
            // it was.
            for (auto& [graphic, rest] : part.graphics)
                if (graphic) graphic->colour = rest * Colour{value.x, value.y, value.z, value.w};
            return;
        case Channel::Shown:
            // A negative value stands for rest and restores what Hold found; otherwise the part
            // shows above 0.5.
            return object->SetActive(value.x < 0 ? part.isShown : value.x > 0.5f);
    }
}
