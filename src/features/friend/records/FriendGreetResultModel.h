#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Friend {

// What greetings have brought the player who sent them.
struct FriendGreetResultModel {
    int32_t AddGold{};
    int32_t AddGachaPoint{};
    int32_t IsOverLimitGetResource{}; // 1: what the player could not hold went to the present box

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
