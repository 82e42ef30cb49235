// A page of text that the phone's services show in front of the game, such as the terms of use.
#pragma once

#include "engine/List.h"
#include "platform/PhoneScreen.h"

class Text;

class PhonePage : public PhoneScreen {
  public:
    struct Page {
        std::string name, title, text;
    };

    // One of the pages in data/UI/Phone/Page.xml; one without words is not shown.
    static void Open(const std::string& name);
    static void Tell(const std::string& title, const std::string& text);
    void BtnClose() { Close(nullptr); }

    Ref<Text> title, text;
    List<Page> pages;

  protected:
    void OnBackKey() override { BtnClose(); }
};
