#include "shop/ShowCostBtn.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/Constant.h"

BIND(ShowCostBtn, Component) {
    FIELDS(icon, cost);
}

void ShowCostBtn::SetShowCost(ItemEnum item, int count) {
    icon->picture = Constant::getItemImg(static_cast<int>(item));
    cost->text = std::to_string(count);
}
