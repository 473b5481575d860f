#pragma once

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Town {
struct UserTownModel;
}

namespace CoreManager::User {

struct UserInfoModel;

// How far it is to the next level. At the highest, nothing is missing and the gauge is full.
struct LevelProgress {
    float Share = 1;
    int32_t Missing = 0;

    static LevelProgress Of(const UserInfoModel& user);
    static LevelProgress Of(const Character::UserCharacterModel& character);
    static LevelProgress Of(const Town::UserTownModel& town); // by its people
};

} // namespace CoreManager::User
