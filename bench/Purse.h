// What a player owns, and where it has come from.
#pragma once

#include "core/ItemID.h"
#include "core/UDataSupport.h"

class Purse {
  public:
    enum Source { chapters, doubles, runs, videos, gifts, sourceCount };
    struct Sum {
        int coins = 0, diamonds = 0, pieces = 0;
        int pictures = 0;    // videos that go into a role
        double seconds = 0;  // that it took
        // In coins, by the shop's own rates: a role takes a video for each 20 diamonds.
        int Worth() const { return coins + 100 * (diamonds + 20 * pictures); }
        Sum operator-(const Sum& other) const {
            return {coins - other.coins, diamonds - other.diamonds, pieces - other.pieces,
                    pictures - other.pictures, seconds - other.seconds};
        }
        Sum& operator+=(const Sum& other) {
            coins += other.coins;
            diamonds += other.diamonds;
            pieces += other.pieces;
            pictures += other.pictures;
            seconds += other.seconds;
            return *this;
        }
    };

    static int Count(ItemEnum item) {
        return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(item));
    }
    static Sum Held() {
        Sum held{Count(ItemEnum::Coin), Count(ItemEnum::Diamond)};
        held.seconds = Clock::unscaledTime;
        constexpr std::pair<ItemEnum, ItemEnum> kinds[] = {
            {ItemEnum::Debris1_Car_JP, ItemEnum::Debris6_机甲霸王龙},
            {ItemEnum::Dadge1_犀犀王, ItemEnum::Dadge6_Sheep_HJZUB}};
        for (const auto& [first, last] : kinds)
            for (int item = static_cast<int>(first); item <= static_cast<int>(last); ++item)
                held.pieces += UDataSupport::Instance->GetItemCount(item);
        return held;
    }

    // Whatever comes in through `work`. What it spends is not taken off: it names that.
    template <class Work>
    void Earn(Source source, Work&& work) {
        const Sum before = Held();
        spent = 0;
        work();
        Sum earned = Held() - before;
        earned.coins += spent;
        sums[source] += earned;
    }
    void AddPictures(int count) { sums[videos].pictures += count; }
    void Spend(int coins) { spent += coins; }
    const Sum& Of(Source source) const { return sums[source]; }
    Sum All() const {
        Sum all;
        for (const Sum& sum : sums) all += sum;
        return all;
    }

  private:
    Sum sums[sourceCount];
    int spent = 0;
};
