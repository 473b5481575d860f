#pragma once

#include "engine/data/Field.h"
#include "records/UserConfigType.h"
#include "records/UserUrlSettingType.h"

namespace CoreManager::User {

struct UserConfigMasterModel {
    Core::UserConfigType ConfigId{};
    int32_t ConfigValue{};

    static const Engine::RecordType Type;
};

struct UserRankMasterModel {
    int32_t UserRank{};
    int32_t NextRankExp{};  // experience from this rank to the next
    int32_t TotalRankExp{}; // total experience at which this rank begins
    int32_t StaminaMax{};   // before the town's bonus

    static const Engine::RecordType Type;
};

struct UserUrlSettingMasterModel {
    Core::UserUrlSettingType SettingType{};
    int32_t Version{};
    std::string SettingValue; // the URL

    static const Engine::RecordType Type;
};

struct UserTutorialMasterModel {
    int32_t Step{};
    int32_t NextStep{};
    int32_t AreaId{};
    int32_t QuestId{}; // 0 if the step has no battle
    std::string Name;
    int32_t StepType{};
    int32_t AdventureId{}; // the story of this step; 0 for none
    std::string Tips;      // names of tip pictures, separated by commas

    static const Engine::RecordType Type;
};

// Settings shared by all accounts: limits, prices and periods, player ranks, web pages, tutorial steps.
struct UserMasterModel {
    std::vector<UserConfigMasterModel> UserConfigMasters;
    std::vector<UserRankMasterModel> UserRankMasters;
    std::vector<UserUrlSettingMasterModel> UserUrlSettingMasters;
    std::vector<UserTutorialMasterModel> UserTutorialMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::User
