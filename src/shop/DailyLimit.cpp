/*
 * Counts uses per day in the settings, under a pair of keys for count and day. Nothing is reset at
 * midnight: a count stored with another day simply reads as 0.
 */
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

int DailyLimit::Count() const {
    const bool isOfToday = Settings::GetFloat(dayKey) == static_cast<float>(GameDay::OfYear());
    return isOfToday ? Settings::GetInt(countKey) : 0;
}

bool DailyLimit::IsReached() const {
    // A limit of 0 or less means there is none.
    return Most() > 0 && Count() >= Most();
}

void DailyLimit::Add() const {
    // The count goes first, because Count() checks the stored day. With the day written first,
    // yesterday's 5 would become 6 instead of 1.
    Settings::SetInt(countKey, Count() + 1);
    Settings::SetFloat(dayKey, static_cast<float>(GameDay::OfYear()));
    Settings::Save();
}

std::string DailyLimit::Words() const {
    if (IsReached()) return std::string("今日") + what + "次数已达上限";
    return std::string("今日还可") + what + std::to_string(Most() - Count()) + "次";
}

void DailyLimit::ShowOn(const Ref<Object>& note) const {
    note->SetActive(Most() > 0);
    note->GetInChildren<Text>(true)->text = Words();
}
