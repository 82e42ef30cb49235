// Writes errors with their stacks into a file, for those who develop and test the game. What
// earlier installations wrote is kept beside it.
#pragma once

#include <filesystem>

#include "engine/Component.h"

class UUILogCollect : public Component {
  public:
    static Ref<UUILogCollect> Instance() { return instance; }
    static constexpr size_t mostBytes = 1 << 20;  // then the file begins anew beside the last one

    void ParseLog(const std::string& condition, const std::string& stackTrace, Log::Kind kind);
    void WriteToFile(const std::string& message) const;
    static std::filesystem::path Folder();

    void OnCreate() override { instance = *this; }
    void OnFirstFrame() override;
    void OnDestroy() override;

    bool NeedSendToServer = true;

  private:
    static inline Ref<UUILogCollect> instance;
    int subscription = 0;
};
