/*
 * Makes log records, with the page now on top where none above 0 is given, and checks that a
 * record has a type and an item, logging what is missing.
 */
#include "core/ULogData.h"

#include "platform/ULogPageManager.h"

ULogData ULogData::Get(int type, int forItemId, int count, int pageName) {
    return {pageName > 0 ? pageName : ULogPageManager::Instance().TopPageId(), type, forItemId,
            count};
}

bool ULogData::IsNullOrEmpty(const ULogData* data) {
    if (!data) Log::Info("日志数据为空");
    if (!data) return true;
    if (data->type <= 0) Log::Info("没有设置类型");
    if (data->type > 0 && data->forItemId <= 0) Log::Info("没有设置消费/计费是为了什么物品");
    return data->type <= 0 || data->forItemId <= 0;
}
