// What a button costs: a price in coins, diamonds, pieces, tickets or money, a video, or just
// words. Parts/CostButton and all that derive from it have one, with a view for each kind of price.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"
#include "engine/List.h"

class Image;
class Text;

class ShowCostBtn : public Component {
  public:
    struct CostShowUI {
        ItemEnum costItem{};  // 犀犀王's badge stands for all fragments and badges
        Ref<Object> costShow;
        Ref<Text> costNumTX, costText;
        Ref<Image> costImg;
    };

    // Without a word the button keeps its own. A video has no amount: the word says it all.
    void SetShowCost(int itemId, float costnum, const std::string& costText);
    void SetShowCost(ItemEnum item, float costnum, const std::string& costText = "") {
        SetShowCost(static_cast<int>(item), costnum, costText);
    }
    void SetShowCostForItem(const std::string& text);  // what is bought
    void SetShowCostDetials(const std::string& text);
    void SetShowCostBtnTX(const std::string& text);  // instead of a price
    void SetDisable(bool disable);                   // hides the button
    void Hide();                                     // all that stands on it
    static bool CheckCostDegrisOrDadge(int itemID);
    void OnFirstFrame() override;

    List<CostShowUI> costShowUIList;
    // Any of these may be missing.
    Ref<Text> costBtnTX, costDetialsTX, costForItemTX;
    Ref<Object> _nomalCostShow, _watchVideoShow;
    Ref<Text> _watchVideoTime;
    // The price that it shows; a file may say what it begins with.
    ItemEnum item{};
    float amount = 0;

  private:
    void ShowVideo(const std::string& words);
    static void PutTogether(const Image& picture, const Text& number);
    const CostShowUI* FindView(int itemId) const;
};
