// A world with the game's global state in it, and progress of its own that ends with the test.
#pragma once

#include <filesystem>

#include "core/Data.h"
#include "core/ItemEnum.h"
#include "core/Tool.h"
#include "core/USDKDataSupport.h"
#include "engine/Settings.h"
#include "engine/TestWorld.h"

class GameWorld : public TestWorld {
  public:
    GameWorld()
        : store(std::filesystem::temp_directory_path() /
                ("convoy-test-" + std::to_string(::getpid()))) {
        std::filesystem::remove_all(store);
        Object::Make("Program")->Add<ToolUpdate>();
        Start();
    }
    ~GameWorld() { std::filesystem::remove_all(store); }

    // What is saved survives, as after the program was closed.
    void Restart() {
        if (Data::self) Data::self->object.DestroyNow();
        Start();
    }
    static int Count(ItemEnum item) {
        return UDataSupport::Instance->GetItemCount(static_cast<int>(item));
    }
    static void SetCount(ItemEnum item, int count) {
        UDataSupport::Instance->AddItemCount(static_cast<int>(item), count - Count(item));
    }

  private:
    void Start() {
        Settings::SetFolder(store);
        UDataSupport::Instance = std::make_unique<USDKDataSupport>();
        Object::Copy(Resources::Template("Core/Data"));
        Frames(2);
    }
    std::filesystem::path store;
};
