#include "shop/VideoGift.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "engine/Clock.h"

static const bool isKept =
    GameDataSave::Keep("PanelSevenLoginVideo_setTitleWatchTime", VideoGift::setTitleWatchTime) &&
    GameDataSave::Keep("PanelSevenLoginVideo_saveShowVideoDay", VideoGift::saveShowVideoDay) &&
    GameDataSave::OnRead(VideoGift::CheckCanWatchVideo);

namespace {
int Today() {
    return Clock::ToLocal(Clock::UtcSeconds()).dayOfYear;
}
}  // namespace

void VideoGift::CheckCanWatchVideo() {
    if (saveShowVideoDay != Today() && ADManager::instance &&
        ADManager::instance->CheckHasADByServer(ADSite::神秘视频推送界面))
        beCanShow = true;
}

void VideoGift::UseUp() {
    setTitleWatchTime = 0;
    saveShowVideoDay = Today();
    beCanShow = false;
    GameDataSave::SaveKept();
}
