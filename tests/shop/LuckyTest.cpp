/*
 * Draws prizes in great numbers and compares how often they come with the chances shown to the
 * player. Each draw goes into a Winnings, which counts prizes and sums their worth in diamonds;
 * ExpectAsTold then walks the rows of the chances page and matches them with Tells. The wheel is
 * also checked wedge by wedge against its rewards. The first draw of a hunt and of the wheel is a
 * fixed prize, so it is taken before the counting starts.
 */
#include <map>

#include "core/GameDataSave.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "shop/LuckyData.h"
#include "shop/PanelLotteryModule.h"
#include "shop/PanelLucky.h"
#include "shop/PanelLuckyGaiLv.h"
#include "shop/UPay.h"
#include "shop/UPaymentConfigManager.h"
#include "ui/Items.h"
#include "ui/ScreenWorld.h"

namespace {
using Prize = std::pair<ItemEnum, int>;
constexpr int draws = 100000;

std::string TextOf(const Object& place, const std::string& part) {
    return place.FindPath(part)->Get<Text>()->text;
}
std::string PictureOf(const Object& place, const std::string& part) {
    return place.FindPath(part)->Get<Image>()->picture;
}
bool IsCurrency(ItemEnum item) {
    return item == ItemEnum::Coin || item == ItemEnum::Diamond;
}

// Whether a row of the chances is about this prize. One for several items shows all their pictures.
bool Tells(const Object& row, const Prize& prize) {
    const auto& [item, count] = prize;
    const std::string name = TextOf(row, "Name");
    // A currency row is known by its whole text, count included. Other rows must end in the count,
    // and one visible picture must be the item's.
    if (IsCurrency(item)) return name == Items::Number(count) + Items::Name(item);
    if (!name.ends_with(" " + Items::Times(count))) return false;
    for (const char* const icon : {"Icon", "Icon2", "Icon3"})
        if (row.FindPath(icon)->IsActiveSelf() && PictureOf(row, icon) == Items::Picture(item))
            return true;
    return false;
}

// How often each prize came, and what one draw is worth in the shop's diamonds.
struct Winnings {
    std::map<Prize, int> prizes;
    double worth = 0;

    void Add(ItemEnum item, int count) {
        const UPayItem* const entry = UPay::GetPayConfigItem(
            ItemID::GetItemID(item), item == ItemEnum::Coin ? 5000 : 1, UDealPayReason::购买, true);
        ++prizes[{item, count}];
        // A coin is priced as 1/5000 of the pack of 5000, other items singly. What the shop does
        // not sell counts as 1 each, which fits the diamond itself.
        worth += count * (entry ? static_cast<double>(entry->priceInDiamond) / entry->count : 1);
    }
    void ExpectAsTold(const Object& page, int perDraw, int ticket) {
        int told = 0;
        // Rows are numbered without gaps; the first missing number ends the page.
        for (int i = 0; const Ref<Object> row = page.FindChild("Row" + std::to_string(i)); ++i) {
            double times = 0;
            for (const auto& [prize, count] : prizes)
                if (Tells(*row, prize)) times += count;
            told += static_cast<int>(times);
            // A row marked as certain must come exactly once per draw. Others are read by stod,
            // which stops after the number, and may differ by half a percentage point: at 4 prizes
            // per draw, 10 percent means about 40000 in 100000 draws.
            const std::string chance = TextOf(*row, "Chance");
            if (chance == "必得")
                EXPECT_EQ(times, draws) << TextOf(*row, "Name");
            else
                EXPECT_NEAR(times * 100 / draws / perDraw, std::stod(chance), 0.5)
                    << TextOf(*row, "Name");
        }
        int all = 0;
        for (const auto& [prize, count] : prizes) {
            all += count;
            EXPECT_EQ(ItemID::GetRole(ItemID::GetItemID(prize.first)).roleI, -1);
        }
        // A prize without a row makes the sum too small, and one that fits two rows makes it too
        // large.
        EXPECT_EQ(told, all) << "every prize is told of";
        const int price =
            UPay::GetPayConfigItem(ticket, 1, UDealPayReason::购买, true)->priceInDiamond;
        // Allows a return of 90 to 100 percent of the ticket's price.
        EXPECT_NEAR(worth / draws / price, 0.95, 0.05) << "a ticket costs what a draw is worth";
    }
};
}  // namespace

TEST(Lucky, HuntsBringWhatThePlayerIsTold) {
    const ScreenWorld world;
    UPaymentConfigManager::Initialize();
    PanelLucky::OpenPanel();
    const LuckyData& data = *LuckyData::self;
    constexpr int places = 5;
    EXPECT_EQ(data.Draw(1, places)[0].itemNum, 5) << "the first one ever brings badges";
    for (const int kind : {LuckyData::normal, LuckyData::mystical}) {
        const CostLuckyDatas& cost = data.costLuckyDatas[kind];
        Winnings drawn;
        for (int i = 0; i < draws; ++i)
            for (const GameItemData& prize : data.Draw(cost.findNums, places))
                drawn.Add(prize.itemEnum, prize.itemNum);
        PanelLuckyGaiLv::OpenPanel(kind);
        const PanelLuckyGaiLv& chances = *PanelLuckyGaiLv::self;
        // One find of a larger hunt is the certain prize, so the chances are shared by the rest: 5
        // finds leave 4. A single find still counts as 1, which keeps the divisor above zero.
        drawn.ExpectAsTold(kind ? *chances.special : *chances.nomal, std::max(cost.findNums - 1, 1),
                           ItemID::GetItemID(cost.itemEnum));
    }
}

TEST(Lucky, HuntsBringNoPiecesOfWhatThePlayerHas) {
    const ScreenWorld world;
    PanelLucky::OpenPanel();
    for (const ItemEnum beast : {ItemEnum::似鸡龙, ItemEnum::霸王龙}) GameDataSave::BuyRole(beast);
    for (int hunt = 0; hunt < 50; ++hunt)
        for (const GameItemData& prize : LuckyData::self->Draw(5, 5))
            EXPECT_TRUE(GameDataSave::IsOfUse(prize.itemEnum)) << Items::Name(prize.itemEnum);
}

TEST(Lucky, TheWheelBringsWhatItShows) {
    const ScreenWorld world;
    UPaymentConfigManager::Initialize();
    PanelLotteryModule::OpenPanel();
    PanelLotteryModule& wheel = *PanelLotteryModule::self;
    for (int row = 0; row < wheel.rewardShown.Count(); ++row) {
        const LotteryModuleRewardItem& prize = wheel.rewardShown[row];
        const Object& wedge = *wheel.mRotateObj->FindChild("Prize" + std::to_string(row));
        const bool isSack = prize.itemType == ItemEnum::Coin && prize.getNum == 2000;
        EXPECT_EQ(PictureOf(wedge, "Icon"), isSack ? "Item105" : Items::Picture(prize.itemType));
        EXPECT_EQ(TextOf(wedge, "Count"), IsCurrency(prize.itemType) ? Items::Number(prize.getNum)
                                                                     : Items::Times(prize.getNum));
        EXPECT_NEAR(wedge.LocalEulerAngles().z, 60 * row, 0.1);
    }
    EXPECT_EQ(wheel.CalcReward(), 4) << "the first one ever brings a sack of coins";
    Winnings drawn;
    for (int i = 0; i < draws; ++i) {
        const int row = wheel.CalcReward();
        // Row 0 is shown on the wheel but must not come in these draws.
        EXPECT_NE(row, 0);
        drawn.Add(wheel.rewardShown[row].itemType, wheel.rewardShown[row].getNum);
    }
    PanelLuckyGaiLv::OpenPanel(PanelLuckyGaiLv::wheel);
    drawn.ExpectAsTold(*PanelLuckyGaiLv::self->lottery, 1,
                       ItemID::GetItemID(ItemEnum::幸运大转盘抽奖券));
}
