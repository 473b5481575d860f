#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

enum class RaidType : int32_t {
    None = 0,
    Normal = 1,
    Group = 2,
};

// A raid with its daily hours. A raid that opens several times a day has a row for each time.
struct RaidMainMasterModel {
    int32_t RaidId{};
    ::CoreManager::Raid::RaidType RaidType{};
    std::string RaidName;
    std::string RaidDescription;
    std::string EntryFromDate; // players can choose a team from here until FromDate
    std::string FromDate;
    std::string ToDate;
    std::string ToDateEnd;   // the deadline for collecting a team's reward
    std::string StartTimeAt; // when the boss can be fought each day, "HHmmss"
    std::string EndTimeAt;
    int32_t AggregateTime{}; // seconds from the raid's end until the results are ready
    int32_t SettingGroup{};  // its bosses
    int32_t RaidRankingRewardGroup{};
    int32_t RaidTeamGroupId{};
    int32_t RaidTeamRankRewardGroupId{};
    int32_t ShopId{};

    static const Engine::RecordType Type;
};

struct RaidTutorialMasterModel {
    int32_t Step{};
    int32_t NextStep{};
    std::string Name;
    int32_t AdventureId{};
    std::string Tips;

    static const Engine::RecordType Type;
};

// A team that can be joined.
struct RaidTeamGroupMasterModel {
    int32_t RaidTeamGroupId{};
    int32_t TeamId{};
    std::string Title;
    int32_t PointType{};       // its picture
    std::string LocalPosition; // "x:y"

    Engine::Vector2 LandmarkPosition() const; // (0, 0) if empty; throws DataError if invalid

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
