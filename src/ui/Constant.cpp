/*
 * Answers what screens ask about items, qualities, bosses and chapters from tables that are bound
 * as fields. OnCreate adds the pictures and grades of the roles to them and sets self, which
 * getItemImg relies on. AddBosses hands the boss table to the picture book, and takes it from the
 * UI/Root template, so it needs no self.
 */
#include "ui/Constant.h"

#include "core/RoleSheet.h"
#include "core/UDataSupport.h"
#include "engine/screens/PictureBook.h"
#include "world/ChapterMgr.h"

BIND_ENUM(QualityType, 无, 蓝, 紫, 红, 金)
BIND_RECORD(Constant::ItemImg) {
    FIELDS(itemID, itemImg, _quality);
}
BIND_RECORD(Constant::QualityConfig) {
    FIELDS(_quality, _bgImg);
}
BIND_RECORD(Constant::PushRole) {
    FIELDS(chapterI, roleType, roleI);
}
BIND_RECORD(Constant::BossProperty) {
    FIELDS(bossType, bossName, bossNameImg, bossTargetImg, wordAniName, nameLook, head);
}
BIND(Constant, Component) {
    FIELDS(itemImgList, roleHeadImg, carHeadImg, btnMemberHeadImg, starLvImg);
    FIELDS(qualityConfigs, pushRole, bossProperty);
}

Ref<Constant> Constant::self;

namespace {
// The answer points into the list itself, so it holds only as long as the list is not changed.
template <class Row, class Fits>
const Row* FindOrFirst(const List<Row>& rows, Fits&& fits) {
    const auto found = std::find_if(rows.begin(), rows.end(), fits);
    if (found != rows.end()) return &*found;
    return rows.IsEmpty() ? nullptr : &rows[0];
}

void AddBosses(PictureBook& book) {
    const Ref<Object> screens = Resources::Template("UI/Root");
    if (!screens) return;
    for (const Constant::BossProperty& row : screens->Get<Constant>()->bossProperty) {
        book.sign.Add(row.nameLook);
        // Name and text go to the entry just added; the look in the table stays without them.
        book.sign.Last().name = row.bossNameImg;
        book.sign.Last().text = row.bossName;
        // A boss without a head of its own still needs its sign, so this comes after it.
        if (row.head.figure.empty()) continue;
        book.figure.Add(row.head);
        book.figure.Last().name = row.bossTargetImg;
    }
}
// Exists for the call in its initialiser; the comma drops the result and leaves true.
const bool areInBook = (PictureBook::Include(AddBosses), true);
}  // namespace

// Roles bring their own pictures, framed by their grade. Their pieces take the same frame.
void Constant::OnCreate() {
    self = *this;
    for (const RoleType roleType : {RoleType::T_Sheep, RoleType::T_Car, RoleType::T_Pet}) {
        List<std::string>& heads = OfRoster(roleType, roleHeadImg, carHeadImg, btnMemberHeadImg);
        heads.Clear();
        for (const Ref<RoleSheet>& sheet : RoleSheet::All(roleType)) {
            // A missing sheet leaves an empty name, so that the places in the list still match
            // those in RoleSheet::All.
            heads.Add(sheet ? sheet->PictureName() : "");
            if (!sheet) continue;
            // Grades begin one above 无: a starLv of 0 becomes 1, 蓝, and one of 3 becomes 4, 金.
            const auto quality =
                static_cast<QualityType>(1 + static_cast<int>(sheet->roster.starLv));
            const ItemEnum item = sheet->roster.itemEnum;
            itemImgList.Add({item, sheet->PictureName(), quality});
            const ItemEnum piece = ItemID::GetPiece(item);
            // The empty name sends getItemImg on to the picture called "Item" and the piece's
            // number.
            if (piece != ItemEnum::NONE) itemImgList.Add({piece, "", quality});
        }
    }
}

const Constant::ItemImg* Constant::Find(int itemId) const {
    // The first match wins, so an earlier row hides one that OnCreate appends for the same item.
    for (const ItemImg& row : itemImgList)
        if (ItemID::GetItemID(row.itemID) == itemId) return &row;
    return nullptr;
}

std::string Constant::getItemImg(int itemID) {
    const ItemImg* const row = self->Find(itemID);
    if (row && !row->itemImg.empty()) return row->itemImg;
    const std::string own = "Item" + std::to_string(itemID);
    if (PictureBook::Has(own)) return own;
    Log::Error("Constance_ItemImgList中没有" + UDataSupport::Instance->GetItemName(itemID));
    return self->itemImgList.IsEmpty() ? "" : self->itemImgList[0].itemImg;
}

QualityType Constant::GetItemQuality(int itemId) const {
    const ItemImg* const row = Find(itemId);
    return row ? row->_quality : QualityType::无;
}

const Constant::QualityConfig* Constant::GetQualityConfig(QualityType type) const {
    return FindOrFirst(qualityConfigs,
                       [&](const QualityConfig& row) { return row._quality == type; });
}

const Constant::BossProperty* Constant::GetBoss(ChapterBossEnum bossEnum) const {
    return FindOrFirst(bossProperty,
                       [&](const BossProperty& row) { return row.bossType == bossEnum; });
}

Role Constant::GetPushRole(int chapterI) const {
    Role role;
    // Runs to the end, so the last row for a chapter wins, unlike in the other tables. Without a
    // row the answer is a default Role.
    for (const PushRole& row : pushRole)
        if (row.chapterI == chapterI) role = {row.roleType, row.roleI};
    return role;
}
