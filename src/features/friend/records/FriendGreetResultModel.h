#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Friend {

// What the player gets for sending greetings.
struct FriendGreetResultModel {
    int32_t AddGold{};
    int32_t AddGachaPoint{};
    int32_t IsOverLimitGetResource{}; // 1: what exceeded the player's limits went to the present box

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
