#pragma once

#include "engine/data/Field.h"

namespace CoreManager::User {

enum class BoostType : int32_t {
    USER_EXP = 1,
};

// A boost that the player has for a limited time, such as extra experience.
struct UserBoostModel {
    ::CoreManager::User::BoostType BoostType{};
    int32_t ItemId{};
    std::string StartDate; // an empty date means no limit
    std::string EndDate;

    bool IsAvailable() const; // now

    static const Engine::RecordType Type;
};

} // namespace CoreManager::User
