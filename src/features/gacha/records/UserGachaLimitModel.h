#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Gacha {

// A gacha that is open to this player for a personal period.
struct UserGachaLimitModel {
    int32_t GachaId{};
    std::string StartDate;
    std::string EndDate;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Gacha
