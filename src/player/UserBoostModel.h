#pragma once

#include "engine/data/Field.h"

namespace CoreManager::User {

enum class BoostType : int32_t {
    USER_EXP = 1,
};

// Something that the player has more of for a while.
struct UserBoostModel {
    ::CoreManager::User::BoostType BoostType{};
    int32_t ItemId{};
    std::string StartDate; // empty for always
    std::string EndDate;

    bool IsAvailable() const; // now

    static const Engine::RecordType Type;
};

} // namespace CoreManager::User
