#include "core/RoleSheet.h"

#include "core/ItemID.h"
#include "engine/sound/AudioClip.h"

BIND(RoleSheet, Component) {
    FIELDS(tuning, roster, advancement, voice, entrance, picture);
}

namespace {
List<PictureBook::Figure> Pictures() {
    List<PictureBook::Figure> pictures;
    for (const RoleType roleType : {RoleType::T_Sheep, RoleType::T_Car, RoleType::T_Pet}) {
        for (const Ref<RoleSheet>& sheet : RoleSheet::All(roleType)) {
            if (!sheet || sheet->PictureName().empty()) continue;
            pictures.Add(sheet->picture);
            pictures.Last().name = sheet->PictureName();
        }
    }
    return pictures;
}
const bool areInBook = (PictureBook::Include(Pictures), true);
}  // namespace

List<Ref<RoleSheet>> RoleSheet::All(RoleType roleType) {
    List<Ref<RoleSheet>> sheets;
    for (const std::string& file : Resources::Below("Roles")) {
        const Ref<Object> found = Resources::Template(file.substr(0, file.rfind('.')));
        const Ref<RoleSheet> sheet = found ? found->Get<RoleSheet>() : nullptr;
        if (!sheet) continue;
        // What several roles share has no item, and so no place.
        const Role role = ItemID::GetRole(ItemID::GetItemID(sheet->roster.itemEnum));
        if (role.roleI < 0 || role.roleType != roleType) continue;
        if (role.roleI >= sheets.Count()) sheets.resize(static_cast<size_t>(role.roleI) + 1);
        sheets[role.roleI] = sheet;
    }
    return sheets;
}

std::string RoleSheet::PictureName() const {
    if (picture.figure.empty()) return "";
    return "Item" + std::to_string(ItemID::GetItemID(roster.itemEnum));
}
