// Chooses who answers for the second set of the phone's services: the phone, or, while the game is
// being developed, a stand-in that answers at once.
#pragma once

class IPush;
class IUser;
class ILog;
class IAnaly;

enum class UPlatType { GP, IOS, CN };

class KivraControl {
  public:
    static constexpr UPlatType mPlat = UPlatType::CN;

    static IPush& getPushImpl();
    static IUser& getUserImpl();
    static ILog& getLogImpl();
    static IAnaly& getAnalyImpl();
};
