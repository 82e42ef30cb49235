// In the middle of a level somebody strong whom the player doesn't have yet comes along for the
// rest of it. There is only one answer.
#pragma once

#include "core/RoleType.h"
#include "engine/List.h"
#include "ui/PanelBase.h"

class AudioClip;
class RoleUiShowSingle;
class Text;

class PanelTryUseRole : public Panel<PanelTryUseRole> {
  public:
    static constexpr const char* panelName = "PanelTryUse";

    // How one role is shown.
    struct TryConfig {
        RoleType roleType{};
        int roleI = 0;
        Ref<Object> tryShowPanel;
        Ref<RoleUiShowSingle> rolePos;    // may be missing
        std::string name, offer, answer;  // the words around it
    };

    // Opens nothing for who has no use for it. beStill: also for who owns that vehicle and has
    // tried it.
    static void OpenPanel(RoleType roleType, int roleI, bool beStill);
    static void GoOnAfterStory();

    void BtnTry();
    void BtnBack() override {}

    Ref<Object> btnTry, btnTryParticle_Car5;
    Ref<Object> fingerTF;  // where a finger points at the button, beside its word
    Ref<AudioClip> tryRoleAC;
    List<TryConfig> tryConfigLists;
    Ref<Text> nameTX, offerTX, answerTX;

    RoleType roleType{};
    int roleI = 0;
    bool beStill = false;
    bool teachTryRole = false;  // its story has been told

  private:
    void openPanel(RoleType type, int role, bool still);
    bool IsWanted(RoleType type, int role) const;
    void ShowRole();
    void exitPanel();
    static void TryVehicle(int role);
    void TryDriver(int role) const;
};
