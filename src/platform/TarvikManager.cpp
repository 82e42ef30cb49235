#include "platform/TarvikManager.h"

TarvikManager& TarvikManager::GetInstance() {
    static TarvikManager manager;
    return manager;
}
