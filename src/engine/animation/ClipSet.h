// The clips of one kind of figure, read from one file: they move, turn, squash and tint parts by
// name, so that every figure whose parts carry these names can play them. All values are added to
// how the part stands in the figure's template. Times run from 0 to 1 over the clip's length.
//
//     <ClipSet parts="Body Head ArmL ArmR">
//       <clip name="nod" length="0.8" loop="true">
//         <part name="Head" pitch="0:0 .3:20:OutBack 1:0" y="0:0 .3:-.5 1:0"/>
//         <event at="0.3" call="PlayStep"/>
//       </clip>
//     </ClipSet>
//
// A key is time:value or time:value:Ease; the ease leads to that key and is InOutSine without one.
#pragma once

#include "engine/List.h"
#include "engine/Maths.h"
#include "engine/Resources.h"

struct AnimationClip {
    // The keys of one part as they stand in the file.
    struct Part {
        std::string name;  // without one, the animator's own object
        std::string x, y, z;
        std::string pitch, yaw, roll;  // degrees
        Vector3 about;                 // the point of the part that stays while it turns and scales
        std::string scale;
        std::string squash;  // height; the part grows wider as it gets lower
        std::string colour;  // multiplies the colours of the part and of all below it
        std::string alpha;
        std::string shown;  // 1 or 0
    };
    struct Event {
        float at = 0;
        std::string call;   // a bound method of the nearest object upwards that has it
        std::string value;  // its argument
    };
    enum class Channel { Move, Turn, Scale, Tint, Shown };
    // One channel of one part, ready to be played. Values lie in `samples`.
    struct Track {
        int part;
        Channel channel;
        bool isConstant;
    };

    std::string name;
    float length = 1;  // seconds
    bool loop = false;
    List<Part> parts;
    List<Event> events;
    int fileLine = 0;  // for messages

    std::vector<Track> tracks;
    std::vector<Vector4> samples;  // one for each track, and so for each step of time
    int steps = 1;

    // The values of all tracks at a time from 0 to 1.
    void Read(float time, std::vector<Vector4>& values) const;
    static Vector4 RestOf(Channel channel);  // the value that changes nothing
};

class ClipSet : public Resource {
  public:
    Ref<ClipSet> base;  // its parts and clips belong to this set too
    std::string parts;  // the names that clips may use
    List<AnimationClip> clips;

    std::vector<std::string> partNames;
    const AnimationClip* Find(const std::string& name) const;

    void OnLoaded() override;

  private:
    void PrepareOwn();
    int PartNumber(const std::string& name) const;
    void Prepare(AnimationClip& clip) const;
};
