#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

// The player's settings for push messages about raids: 1 for on.
struct RaidPushConfigModel {
    int32_t NewRaidBoss = 1;
    int32_t RaidBegin = 1;
    int32_t BossInDanger = 0;
    int32_t CPRecovered = 1;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
