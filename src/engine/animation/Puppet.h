// The parts of one figure as clips move them. It remembers how each part stood before any clip did,
// plays clips relative to that, and goes over smoothly from one to the next.
#pragma once

#include "engine/animation/ClipSet.h"

class Graphic;
class Object;

class Puppet {
  public:
    // Lets go of all clips, and finds the parts of this set below the figure. Parts of other
    // figures that it carries, which have animators of their own, are left to them.
    void Hold(Object& figure, const ClipSet* set);
    // A clip for this layer, or none; later layers have the last word.
    void Play(size_t layer, const AnimationClip* clip, float blendSeconds);
    // Moves the parts; `times` holds the place in the clip of each layer, from 0 to 1.
    void Move(const std::vector<float>& times, float passed);

  private:
    using Channel = AnimationClip::Channel;
    struct Part {
        Ref<Object> object;
        Vector3 at, scale;
        Quaternion turn;
        bool isShown = true;
        std::vector<std::pair<Ref<Graphic>, Colour>> graphics;
    };
    // A part on its way from where it was to where the new clip wants it.
    struct Blend {
        int part;
        Channel channel;
        Vector4 from;
        int track;  // of the new clip; -1: back to rest
    };
    struct Layer {
        const AnimationClip* clip = nullptr;
        float time = -1;  // what the parts show now
        std::vector<Blend> blends;
        float blendSeconds = 0, blended = 0;
    };

    void FindGraphics(Part& part);
    void ShowBlend(Layer& layer, float passed);
    void ShowClip(const Layer& layer, bool constantToo);
    Vector4 Read(const Part& part, Channel channel) const;
    void Write(Part& part, Channel channel, const Vector4& value);

    const ClipSet* held = nullptr;
    std::vector<Part> parts;  // by number in the set; those that the figure lacks are none
    std::vector<Layer> layers;
    std::vector<Vector4> values;
};
