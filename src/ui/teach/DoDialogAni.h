// Writes a text letter by letter, whenever it is shown.
#pragma once

#include <string>

#include "engine/Component.h"

class Text;

enum class DialogEnum { Dialog_All = 0, Dialog_Word = 1 };  // at once, or letter by letter

class DoDialogAni : public Component {
  public:
    void SetDialogStr(const std::string& text);  // begins anew with it
    void SetDialogOver();                        // shows the rest at once
    void OnShow() override;
    void OnFrame() override;

    Ref<Text> dialogTX;
    DialogEnum dialogEnum = DialogEnum::Dialog_Word;
    bool ignoreTime = false;     // also in a paused game
    float intervalTime = 0.04f;  // seconds between two steps
    int dialogIndex = 1;         // characters in each
    std::string dialogStr;
    bool showDialogAni = false;  // it is still writing
    int showWordIndex = 0;       // characters that are seen

  private:
    float waited = 0;
};
