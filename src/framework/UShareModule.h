// Shares words and pictures through the phone's messengers, and exchanges invite codes. Where there
// is no phone, nothing is shared.
#pragma once

#include <functional>
#include <string>

class UShareModule {
  public:
    static void shareToQQ(const std::string& qqAppId, const std::string& title,
                          const std::string& message, const std::string& summary,
                          const std::string& imgUrl);
    static void shareToWXFriend(const std::string& message, const std::string& summary);
    static void shareToWXTimeLine(const std::string& message, const std::string& summary);
    static void shareImageToWX(const std::string& imagePath);

    // The answers are empty where nobody can give one.
    using Answer = std::function<void(const std::string& data)>;
    static void getInviteInfo(const Answer& callback);
    static void submitShareResult(const std::string& firentInviteCode, const Answer& callback);
};
