#pragma once

#include "framework/LibraryManager.h"

namespace CoreManager {

constexpr int32_t BossQuest = 500201, BossArea = 5002; // of an event

template <class Manager> Manager& Get() {
    return *Core::LibraryManager::Instance().GetLibrary<Manager>();
}

} // namespace CoreManager
