// What screens look up by item, role or boss: pictures, qualities and names.
#pragma once

#include "core/ItemID.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "engine/screens/PictureBook.h"

enum class ChapterBossEnum;
// None, blue, purple, red, gold.
enum class QualityType { 无 = 0, 蓝 = 1, 紫 = 2, 红 = 3, 金 = 4 };

class Constant : public Component {
  public:
    // Pictures go by their names.
    struct ItemImg {
        ItemEnum itemID{};
        std::string itemImg;
        QualityType _quality{};
    };
    struct QualityConfig {
        QualityType _quality{};
        std::string _bgImg;  // behind an item of that quality
    };
    // The role that is offered at a chapter.
    struct PushRole {
        int chapterI = 0;
        RoleType roleType{};
        int roleI = 0;
    };
    // All that screens show of a boss. Its pictures go into the book by the names given here.
    struct BossProperty {
        ChapterBossEnum bossType{};
        std::string bossName, bossNameImg, bossTargetImg;
        std::string wordAniName = "Slam";  // how the warning brings in its name
        PictureBook::Sign nameLook;
        PictureBook::Figure head;  // none when it shares another one's picture
    };

    static Ref<Constant> self;
    static Ref<Constant> Instance() { return self; }

    // Without a picture in its row an item shows the one that is called "Item" and its number;
    // without either the first row's.
    static std::string getItemImg(int itemID);
    QualityType GetItemQuality(int itemId) const;
    QualityType GetItemQuality(ItemEnum item) const {
        return GetItemQuality(static_cast<int>(item));
    }
    // These answer the first row when none fits, and null for an empty table.
    const QualityConfig* GetQualityConfig(QualityType type) const;
    const BossProperty* GetBoss(ChapterBossEnum bossEnum) const;
    Role GetPushRole(int chapterI) const;

    void OnCreate() override;

    List<ItemImg> itemImgList;
    List<std::string> roleHeadImg, carHeadImg, btnMemberHeadImg;  // from the roles' files
    List<std::string> starLvImg;
    List<QualityConfig> qualityConfigs;
    List<PushRole> pushRole;
    List<BossProperty> bossProperty;

  private:
    const ItemImg* Find(int itemId) const;
};
