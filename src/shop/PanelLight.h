// Earns a role picture by picture: each video lights one on its card, over as many days as it
// takes.
#pragma once

#include "core/ItemEnum.h"
#include "engine/List.h"
#include "ui/PanelBase.h"

class Text;

class PanelLight : public Panel<PanelLight> {
  public:
    static constexpr const char* panelName = "PanelVideoGetRole";
    // 1: drivers, 2: vehicles. The action runs when a role was earned, or when none is left.
    static void OpenPanel(int panelFrom, std::function<void()> action);
    static void OpenFor(int panelFrom) { OpenPanel(panelFrom, nullptr); }  // for scripts

    void BtnGet();
    void OnCreate() override;

    // The cards, those that come first before the others.
    struct Card {
        ItemEnum itemEnum{};
        int pictures = 0;
        Ref<Object> panel;
        Ref<Object> dim, lit;  // hold the pictures, and those with their light on
    };
    List<Card> cards;
    int getNumber = 0;  // pictures that are lit
    Ref<Text> textHint;
    float multipleAmplification = 4, multipleTime = 0.5f;  // of a picture that lights up

  private:
    void PlayClick() const override {}  // only a picture that lights up is heard
    void ResetData();
    const Card* NextCard() const;  // null: all are earned
    void ShowLit(const Card& card);
    void ShowHint();
    void OnWatched(const Card& card);
    void LightNext(const std::string& message);
    void GrantRole(const Card& card);

    int currentLightTarget = 0;
    const Card* current = nullptr;
    std::function<void()> actionUpdate;
};
