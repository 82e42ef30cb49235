/*
 * Finds the sheets of the roles among the files below "Roles" and sorts them by their place in the
 * roster. All does the search anew at each call; AddPictures uses it to put the figures and name
 * signs of the roles into the picture book.
 */
#include "core/RoleSheet.h"

#include "core/ItemID.h"
#include "core/UDataManager.h"
#include "core/UDataRecords.h"
#include "engine/sound/AudioClip.h"

BIND(RoleSheet, Component) {
    FIELDS(tuning, roster, advancement, voice, entrance, calls, picture);
}

namespace {
// The item's name in the looks "RoleName0" and "RoleName1", before and after the advancement.
void AddNames(PictureBook& book, const RoleData& role) {
    const Ref<UDataItem> item =
        UDataManager::GetValueById<UDataItem>(ItemID::GetItemID(role.itemEnum));
    // Without an item the loop ends at once, and the role gets no name signs.
    for (int i = 0; item && i < role.nameByLV.Count(); ++i) {
        const std::string look = "RoleName" + std::to_string(i);
        const auto found = std::find_if(book.sign.begin(), book.sign.end(),
                                        [&](const auto& sign) { return sign.name == look; });
        if (found == book.sign.end()) continue;
        // A copy, as the look itself must stay for the next role, and Add may move the list that
        // found points into.
        PictureBook::Sign name = *found;
        name.name = role.nameByLV[i];
        name.text = item->name;
        book.sign.Add(std::move(name));
    }
}

void AddPictures(PictureBook& book) {
    for (const RoleType roleType : {RoleType::T_Sheep, RoleType::T_Car, RoleType::T_Pet}) {
        for (const Ref<RoleSheet>& sheet : RoleSheet::All(roleType)) {
            if (!sheet) continue;
            AddNames(book, sheet->roster);
            if (sheet->PictureName().empty()) continue;
            book.figure.Add(sheet->picture);
            book.figure.Last().name = sheet->PictureName();
        }
    }
}
// Matters for its initialisation, which hands AddPictures to the book; the value is just true.
const bool areInBook = (PictureBook::Include(AddPictures), true);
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
        // Files come in any order, so the list grows to the highest place seen. Roles 0 and 2
        // alone give three entries with null at 1, which callers must skip.
        if (role.roleI >= sheets.Count()) sheets.resize(static_cast<size_t>(role.roleI) + 1);
        if (sheets[role.roleI])
            Log::Error("data/" + file + ": another role has this itemEnum, too");
        // Of two sheets with the same item, the later file stays.
        sheets[role.roleI] = sheet;
    }
    return sheets;
}

// An empty name means that there is no figure, and AddPictures then adds none. Item 12 gives
// "Item12".
std::string RoleSheet::PictureName() const {
    if (picture.figure.empty()) return "";
    return "Item" + std::to_string(ItemID::GetItemID(roster.itemEnum));
}
