// A speech bubble over the hero, in which he says what this level is about.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "world/ChapterMgr.h"

class AudioClip;
class Text;

class Conversation : public Component {
  public:
    // What one of them says.
    struct TypeDia {
        RoleType type{};
        std::string word;
        Ref<AudioClip> speakAudio;  // else the driver's own voice
        float speakSecond = 2;
    };
    // Where a level asks for this.
    struct Dialoue {
        ChapterTargetType kind{};
        List<TypeDia> typeDias;
    };

    void conversation(RoleType type, Vector3 pos);
    void SetPlaneToSky(Vector3 pos);  // his pet offers to fly, and the plane stage begins

    Ref<Object> Ostrum, Taidun;  // the hero's frame and the pet's
    Ref<Text> TextOstrum, TextTaidun;
    List<Dialoue> PlayerDialogues;

  private:
    const TypeDia* FindLine(RoleType type) const;
    void Say(RoleType type, const std::string& word, Vector3 pos);
    Sequence EndLater(float seconds);
    Sequence FlyLater();
    void End();
};
