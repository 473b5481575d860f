#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

// Which push messages about raids the player wants: 1 for yes.
struct RaidPushConfigModel {
    int32_t NewRaidBoss = 1;
    int32_t RaidBegin = 1;
    int32_t BossInDanger = 0;
    int32_t CPRecovered = 1;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
