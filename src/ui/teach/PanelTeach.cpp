#include "ui/teach/PanelTeach.h"

BIND(PanelTeach, PanelBase) {
    FIELDS(teachFingerTX, teachFinger, teachLightTF);
}

bool PanelTeach::OpenPanel(TeachEnum, const Ref<Component>&, int) {
    return false;
}

Ref<PanelTeach> PanelTeach::GetPanel() {
    Fetch("PanelTeach", 1);
    return self;
}

void PanelTeach::SetFreeTeach(const Ref<Object>& parent, Vector3 pos, bool show,
                              TeachFingerDic fingerDic) {
    if (show) {
        constexpr Vector3 turns[] = {{0, 0, 0}, {0, 180, 0}, {180, 0, 0}, {180, 180, 0}};
        teachFingerTX->SetParent(parent, false);
        teachFingerTX->Show();
        teachFinger->SetLocalEulerAngles(turns[static_cast<int>(fingerDic)]);
        SetActive(teachLightTF, true);
    } else if (!teachFingerTX->IsBelow(object)) {
        teachFingerTX->SetParent(object, false);
    } else {
        return;
    }
    teachFingerTX->SetLocalPosition({pos.x, pos.y, 0});
}
