/*
 * Gathers everything wrong with the game's data as a list of messages and turns a list that isn't
 * empty into one Error. The single files come first, the role files and three core files, each
 * asked of DataFile. Only when that pass finds nothing are the rosters, prices and chapters
 * checked for gaps.
 */
#include "core/Books.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/RoleSheet.h"
#include "engine/DataFile.h"

namespace {
using Faults = std::vector<std::string>;

void CheckRoster(RoleType roleType, int count, Faults& faults) {
    const List<Ref<RoleSheet>> sheets = RoleSheet::All(roleType);
    for (int roleI = 0; roleI < count; ++roleI) {
        const ItemEnum item = ItemID::GetRoleItemEnum(roleType, roleI);
        const std::string name = values::Write(&item, values::TypeOf<ItemEnum>());
        // Sheets are looked up by role index, so a list that is too short gives null here, not a
        // read past its end. With 8 sheets for 9 vehicles, index 8 is reported by its item name.
        const Ref<RoleSheet> sheet = roleI < sheets.Count() ? sheets[roleI] : nullptr;
        if (!sheet) {
            faults.push_back("data/Roles: no file has the itemEnum \"" + name + "\"");
            continue;
        }
        if (sheet->tuning.BaseHp <= 0 || sheet->roster.MaxLevel <= 0)
            faults.push_back("data/Roles, " + name + ": BaseHp and MaxLevel have to be above 0");
    }
}

void CheckPrices(Faults& faults) {
    const Ref<RoleDataConfig> prices = Resources::Template("Core/Prices")->Get<RoleDataConfig>();
    if (!prices || prices->sheepUpLvCost.IsEmpty() || prices->carUpLvCost.IsEmpty() ||
        prices->panterUpLvCost.IsEmpty())
        faults.push_back("data/Core/Prices.xml: a roster has no prices of its levels");
}
}  // namespace

// Inside this method the bare name Faults means the method itself, so the list type from the
// namespace above needs its leading colons.
std::vector<std::string> Books::Faults() {
    ::Faults faults;
    std::vector<std::string> files = Resources::Below("Roles");
    files.insert(files.end(), {"Core/Data.xml", "Core/Prices.xml", "Core/Chapters.xml"});
    for (const std::string& file : files) {
        // Templates go by the path without its extension, "Core/Data" for "Core/Data.xml", while
        // FaultIn takes the full name.
        Resources::Template(file.substr(0, file.rfind('.')));
        const std::string fault = DataFile::FaultIn(file);
        if (!fault.empty()) faults.push_back(fault);
    }
    // Whatever else is missing follows from those.
    if (!faults.empty()) return faults;
    CheckRoster(RoleType::T_Sheep, Data::MaxPlayer, faults);
    CheckRoster(RoleType::T_Car, Data::MaxCar, faults);
    CheckRoster(RoleType::T_Pet, Data::MaxRabbit, faults);
    CheckPrices(faults);
    // CountChapters is a function pointer that starts as null, so it has to be set before this
    // runs.
    if (Data::CountChapters() == 0) faults.push_back("data/Core/Chapters.xml: no chapters");
    return faults;
}

void Books::Check() {
    std::string text;
    for (const std::string& fault : Faults()) text += "\n" + fault;
    if (!text.empty())
        throw Error("its data is damaged. Progress is kept as it is until this is mended:" + text);
}
