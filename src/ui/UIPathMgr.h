// Names and ids of all screens, read from "AllDatas/FormId", and the way through them that the
// player took.
#pragma once

#include <map>

#include "engine/Component.h"
#include "engine/List.h"

enum class UIPathEnum {
    NONE = 0,
    Path_MainMenu = 1,
    Path_SelectTank,
    Path_SelectPlane,
    Path_SelectChapter,
    Path_TankUpdate,
    Path_PlaneUpdate,
    Path_GamePanel,
    Path_ChapteLogal,
    Path_Update,
    Path_Vip,
    Path_Shop,
    Path_Lucky,
    Path_LuckyGet,
    Path_BuyEnergy,
    Path_Success,
    Path_Fail,
    Path_GameRelive,
    Path_RepairTip,
    Path_Repair,
    Path_SevenLogin,
    Path_BuyRole,
    Path_Vip1,
    Path_Vip2,
    Path_CJHT,
    Path_KOBU,
    Path_QGLW,
    Path_TryRole,
    Path_YSQ,
    Path_Month,
    Path_Lottery,
    Path_EndLessLogal,
    Path_EndLessSupply,
    Path_EndLessSettle,
};

class UIPathMgr : public Component {
  public:
    struct PathData {
        int itemId = 0;
        std::string itemName;
    };

    static Ref<UIPathMgr> Instance;

    void ChangeUIPath(UIPathEnum pathEnum, bool open);
    // The row of the screen that is open; none without an open screen, or without a row.
    const PathData* GetCurPath() const;
    const PathData* GetPath(UIPathEnum pathEnum) const;
    const PathData* GetPath(int path) const;  // the main menu's when there is none
    void OnCreate() override;

    List<UIPathEnum> uiPath;
    std::map<int, PathData> pathDataList;

  private:
    const PathData* Find(int id) const;
};
