#pragma once

#include "engine/Ptr.h"

#include <vector>

namespace CoreManager {
namespace Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
struct UserProficiencyModel;
} // namespace Character
namespace Equipment {
struct UserEquipmentModel;
struct UserEquipmentRecipeModel;
} // namespace Equipment
namespace Town {
struct UserFacilityModel;
struct UserTownModel;
} // namespace Town

namespace Application {

// Links records to the master rows that they refer to by id. Links to missing rows are null.
struct MasterLinks {
    static void Link(Character::UserCharacterModel& character);
    static void Link(Character::UserEquipSkillModel& equipSkill);
    static void Link(Character::UserProficiencyModel& proficiency);
    static void Link(Equipment::UserEquipmentModel& equipment);
    static void Link(Equipment::UserEquipmentRecipeModel& recipe);
    static void Link(Town::UserTownModel& town);
    static void Link(Town::UserFacilityModel& facility);
};

} // namespace Application
} // namespace CoreManager
