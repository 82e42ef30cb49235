#include "ui/hud/ControlShowNum.h"

BIND(ControlShowNum, Component) {
    FIELD(showNum);
}

void ControlShowNum::SetShow(bool show) {
    showNum = std::max(showNum + (show ? 1 : -1), 0);
    object.SetActive(showNum > 0);
}

void ControlShowNum::SetInit() {
    showNum = 0;
    object.Hide();
}
