// One line for a moment of a level, put up by its scene. The level waits until it is touched away.
#pragma once

#include <string>

#include "core/TimeScale.h"
#include "engine/List.h"
#include "engine/screens/Pointer.h"

class Text;

// The hero, who follows him on the ground and in the air, and an enemy.
enum class DialogueType { Player = 0, FollowT = 1, FollowC = 2, Enemy = 3 };
enum class DialogueEnum { StartDia = 0, EndDia = 1, BossDia = 2, TriggerDia = 3 };

struct DialogueOfRole {
    DialogueType speaker{};
    std::string word;
};

class DialoguePlay : public PointerHandler {
  public:
    // Nothing for a moment without a line.
    void SetPlayDialogue(DialogueEnum diaEnum);
    void OnPointerClick(const Pointer&) override { object.Hide(); }
    void OnHide() override { pause.Set(false); }

    List<Ref<Object>> DialogueTF;  // the speakers' frames, by DialogueType
    Ref<Text> dialogueText;
    List<DialogueOfRole> dialogueStr;  // by moment

  private:
    Pause pause;
};
