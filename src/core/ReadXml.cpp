/*
 * Reads the tuning files into three static lists when the component is created. loadXML names the
 * files and says which attribute goes into which field, while ReadFile does what they have in
 * common: it opens a file, reads the root and then its levels, and adds one row. Any fault is
 * thrown as an Error and ends the loading.
 */
#include "core/ReadXml.h"

#include <pugixml.hpp>

BIND(ReadXml, Component) {}

Ref<ReadXml> ReadXml::self;

namespace {
// The text is turned into the type that the caller asks for. A missing attribute throws instead of
// leaving a zero in the tuning.
template <class T>
T Read(const pugi::xml_node& node, const char* name) {
    const pugi::xml_attribute attribute = node.attribute(name);
    if (!attribute) throw Error(std::string(name) + " is missing");
    T value{};
    values::ReadInWorld(&value, attribute.value(), values::TypeOf<T>());
    return value;
}

// Reads a value that must be a whole number in the file, though it is kept as a fraction.
float ReadWhole(const pugi::xml_node& node, const char* name) {
    return static_cast<float>(Read<int>(node, name));
}

template <class Row, class ReadRoot, class ReadLevel>
void ReadFile(const std::string& path, List<Row>& rows, ReadRoot readRoot, ReadLevel readLevel) {
    const std::string text = Resources::Text(path + ".xml");
    // The nodes are only handles into this document, so it must outlive them.
    pugi::xml_document document;
    if (!document.load_string(text.c_str())) throw Error(path + " can't be read");
    const pugi::xml_node root = document.document_element();
    Row row;
    try {
        readRoot(row, root);
        for (const pugi::xml_node& level : root.children("level")) readLevel(row, level);
    } catch (const Error& error) {
        // Read knows just the attribute; here the message gets the file as well.
        throw Error("data/" + path + ".xml: " + error.what());
    }
    // Reached only when all levels were read, so no half-filled row gets into the list.
    rows.Add(row);
}
}  // namespace

void ReadXml::OnCreate() {
    // Set before the loading, so it stands even if that throws.
    self = *this;
    loadXML();
}

void ReadXml::loadXML() {
    using Node = pugi::xml_node;
    All_Player_Datas.Clear();
    ReadFile(
        "AllDatas/RoleDatas/role_1", All_Player_Datas,
        [](PlayerConfigue& row, const Node& root) {
            row.MaxAngle = Read<int>(root, "MaxAngle");
            row.AngleAddWithCombo = Read<int>(root, "AngleAddWithCombo");
            row.MinDistanceOfTank = ReadWhole(root, "MinDistanceOfTank");
        },
        [](PlayerConfigue& row, const Node& level) {
            // The lists grow in the order of the level elements, so the first one is at index 0.
            row.Hp.Add(Read<int>(level, "Hp"));
            row.Damage.Add(Read<int>(level, "Damage"));
        });
    // Each list is cleared just before its own files. A fault in Weapon_3 leaves the hero and two
    // weapons, and the skills as they were.
    All_Weapon_Datas.Clear();
    for (int i = 1; i <= 5; ++i)
        ReadFile(
            "AllDatas/WeaponDatas/Weapon_" + std::to_string(i), All_Weapon_Datas,
            [](WeaponConfigue& row, const Node& root) {
                row.weaponI = Read<int>(root, "id");
                row.name = Read<std::string>(root, "name");
            },
            [](WeaponConfigue& row, const Node& level) {
                row.Damage.Add(Read<int>(level, "hurt"));
                row.AttackSpeed.Add(Read<float>(level, "attack_speed"));
            });
    All_PlayerSkill_Datas.Clear();
    for (int i = 1; i <= 3; ++i)
        ReadFile(
            "AllDatas/SkillDatas/Skill_" + std::to_string(i), All_PlayerSkill_Datas,
            [](PlayerSkillConfigue& row, const Node& root) {
                row.costAngle = Read<int>(root, "costAngle");
                row.skillCD = Read<float>(root, "skillCD");
                row.playerSkillType = Read<int>(root, "SkillType");
            },
            [](PlayerSkillConfigue& row, const Node& level) {
                row.Damage.Add(Read<int>(level, "Damage"));
                row.StunTm.Add(ReadWhole(level, "StunTm"));
                row.ShieldTm.Add(Read<int>(level, "ShieldTm"));
                row.ShieldReceiveDamage.Add(Read<int>(level, "ShieldReceiveDamage"));
            });
}

const PlayerConfigue* ReadXml::HeroRow(int driver) {
    // Null when no hero could be read, so callers must check. The pointer holds until loadXML
    // clears the list.
    if (All_Player_Datas.IsEmpty()) return nullptr;
    // With a single row, driver 4 gets row 0, and so does -1.
    return &All_Player_Datas[std::clamp(driver, 0, All_Player_Datas.Count() - 1)];
}
