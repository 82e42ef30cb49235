// Where a development build may answer the phone's questions to the servers itself.
#pragma once

#include <functional>
#include <map>
#include <string>

namespace UCommonModule {
class TestHelper {
  public:
    using Datas = std::map<std::string, std::string>;
    using Callback = std::function<void(const std::string& reply)>;

    // None in the game that players get.
    static inline std::function<void(const std::string& tag, const std::string& PLAT, const Datas&,
                                     const Callback&)>
        getFromServer_;

    // False when nobody answers.
    static bool invoke(const std::string& tag, const std::string& PLAT, const Datas& datas,
                       const Callback& callback) {
        if (!getFromServer_) return false;
        getFromServer_(tag, PLAT, datas, callback);
        return true;
    }
};
}  // namespace UCommonModule
