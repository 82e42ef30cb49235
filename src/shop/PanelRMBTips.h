// Opens when coins or diamonds are short: it offers a pack of them for money, or some for a video.
// Whoever opens it is told whether the player has bought. Till does so for most.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class Image;
class ShowCostBtn;
class Text;

enum class WatchVideoType;
enum class UPayResultCode { 计费成功 = 1, 计费失败 = 4 };

class PanelRMBTips : public Panel<PanelRMBTips> {
  public:
    static constexpr const char* panelName = "PanelRMBTips";
    using Result = std::function<void(UPayResultCode)>;

    // The pack's item, and what the player wanted to buy for `price` of its currency. Each layer
    // has a prompt of its own. Where videos stand for money and there is none, he is only told so,
    // and nobody answers.
    static void OpenPanel(int itemId, int forItemId, Result buyBackResult, int layerId, int price);
    void BtnBuy();
    void BtnVideo();
    void BtnBack() override { Close(UPayResultCode::计费失败); }

    Ref<Text> title, promptText;
    Ref<Image> picture;
    Ref<Text> count;
    Ref<ShowCostBtn> btnBuy, btnVideo;
    int buyItemId = 0, forItemId = 0;  // the pack, and what is out of reach without it

  private:
    void OnCreate() override;
    void Open();
    void PlaceAnswers();
    void ShowWords();
    WatchVideoType VideoType() const;
    int FreeNums() const;  // what a video brings
    int Missing() const;   // of the price
    void Close(UPayResultCode code);

    Vector2 placeOfBuy, placeOfVideo;  // beside each other
    int layerId = 1;
    Result buyBackResult;
    float costNums = 0;
    int buyNums = 0, price = 0;
    bool beBuyDiamond = false;
};
