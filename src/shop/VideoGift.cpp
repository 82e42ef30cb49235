#include "shop/VideoGift.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "core/GameDay.h"

static const bool isKept =
    GameDataSave::Keep("PanelSevenLoginVideo_setTitleWatchTime", VideoGift::setTitleWatchTime) &&
    GameDataSave::Keep("PanelSevenLoginVideo_saveShowVideoDay", VideoGift::saveShowVideoDay) &&
    GameDataSave::OnRead(VideoGift::CheckCanWatchVideo);

void VideoGift::CheckCanWatchVideo() {
    if (saveShowVideoDay != GameDay::OfYear() && ADManager::instance &&
        ADManager::instance->CheckHasADByServer(ADSite::神秘视频推送界面))
        beCanShow = true;
}

void VideoGift::UseUp() {
    setTitleWatchTime = 0;
    saveShowVideoDay = GameDay::OfYear();
    beCanShow = false;
    GameDataSave::SaveKept();
}
