/*
 * Sends the ad module's messages to the phone's log or the game's console, chosen anew at each
 * write by useSDKLog. All calls but the formatted logE pass the openLog switch first.
 */
#include "ads/LogHelper.h"

#include "ads/IPlat.h"
#include "core/Texts.h"

BIND_RECORD(LogHelper) {
    FIELDS(openLog, useSDKLog);
}

void LogHelper::Write(const std::string& message, bool isError) {
    // The phone's log gets the bare message, so isError makes a difference only on the console.
    if (useSDKLog)
        PlatManager::CurrentPlat().log(message);
    else if (isError)
        Log::Error(message);
    else
        Log::Info(message);
}

void LogHelper::logI(const std::string& message) {
    if (openLog) Write(message, false);
}
void LogHelper::logE(const std::string& message) {
    if (openLog) Write(message, true);
}
void LogHelper::logI(const std::string& format, const List<std::string>& parts) {
    logI(Format(format, parts));
}
void LogHelper::logE(const std::string& format, const List<std::string>& parts) {
    // Calls Write directly, past openLog; going through the plain logE would silence it.
    Write(Format(format, parts), true);
}
