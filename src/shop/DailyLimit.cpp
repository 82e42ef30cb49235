#include "shop/DailyLimit.h"

#include "core/GameDay.h"
#include "engine/Component.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"

namespace {
int Most() {
    return InitSet::self ? InitSet::self->LimitLuckNum : 0;
}
}  // namespace

void DailyLimit::Load() {
    count = Settings::GetInt(countKey);
    const auto today = static_cast<float>(GameDay::OfYear());
    if (Settings::GetFloat(dayKey) == today) return;
    count = 0;
    Settings::SetInt(countKey, count);
    Settings::SetFloat(dayKey, today);
    Settings::Save();
}

bool DailyLimit::IsReached() const {
    return Most() > 0 && count >= Most();
}

void DailyLimit::Add() {
    Settings::SetInt(countKey, ++count);
    Settings::Save();
}

std::string DailyLimit::Words() const {
    if (IsReached()) return std::string("今日") + what + "次数已达上限";
    return std::string("今日还可") + what + std::to_string(Most() - count) + "次";
}

void DailyLimit::ShowOn(const Ref<Object>& note) const {
    note->SetActive(Most() > 0);
    note->GetInChildren<Text>(true)->text = Words();
}
