#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Town {
struct UserFacilityModel;
struct UserTownModel;
struct UserTownUnitModel;
} // namespace CoreManager::Town

namespace CoreManager::Friend {

// Another player as visitors see them, with their town.
struct ProfileModel {
    std::string UserCd;
    std::string DisplayId;
    int32_t UserRank{};
    int32_t LeaderCharacterId{};
    std::string UserName;
    std::string Message;
    std::string LastLoginDate;
    std::string LastGreetDate;
    int32_t CharacterCount{};
    int32_t EquipmentCount{};

    Engine::Ptr<Town::UserTownModel> Town;
    std::vector<Engine::Ptr<Town::UserFacilityModel>> Facilities;
    std::vector<Engine::Ptr<Town::UserTownUnitModel>> TownUnits;

    int32_t FacilityCount() const { return static_cast<int32_t>(Facilities.size()); }
    int32_t SumProduceAmount() const; // gold an hour

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
