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

// Progress towards the next level. At the highest level, Fraction is 1 and nothing is missing.
struct LevelProgress {
    float Fraction = 1;
    int32_t Missing = 0;

    static LevelProgress Of(const UserInfoModel& user);
    static LevelProgress Of(const Character::UserCharacterModel& character);
    static LevelProgress Of(const Town::UserTownModel& town); // population level
};

} // namespace CoreManager::User
