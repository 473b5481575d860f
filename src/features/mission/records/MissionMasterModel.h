#pragma once

#include "engine/data/Field.h"
#include "records/MissionKind.h"

namespace CoreManager::Mission {

// A group of missions.
struct MissionMainMasterModel {
    int32_t MissionBaseId{};
    ::Core::MissionKind MissionKind{};
    int32_t WeekDisplay{}; // the Core::WeekType on which a daily group is listed
    std::string FromDate;  // the period of an event
    std::string ToDate;

    static const Engine::RecordType Type;
};

// What a mission counts.
enum class MissionAchieveType : int32_t {
    LoginDay = 110,
    PlayerLevel = 201,
    FriendNum = 203,
    BlessNum = 213,
    QuestTryNum = 301,
    ArenaTryNum = 302,
    RaidTryNum = 303,
    SpQuestNum = 311,
    SpBossNum = 313,
    MainQuestClearNum = 321,
    HardMainQuestClearNum = 331,
    DaylyQuestClearNum = 341,
    LimitQuestClearNum = 351,
    EventAreaClearCount = 362,
    EventBossBattleTotalDamagePoint = 363,
    EventAreaPlayCount = 364,
    GachaNum = 402,
    EquipDevNum = 450,
    CharaLevelUpNum = 501,
    CharaLevelXUp = 502,
    CharaXAwaking = 503,
    CharaXEXSkillUp = 504,
    LoyaltyMaxNum = 505,
    WatchAdvertise = 702,
    Complete = 900, // all other missions are done
};

// The unit of a count.
struct MissionAchieveTypeExtention {
    static std::string GetTimesStr(int32_t achieveType);
};

// A step of a mission.
struct MissionDetailMasterModel {
    int32_t MissionBaseId{}; // its group
    int32_t MissionId{};
    int32_t MissionIndex{};
    std::string MissionName;
    int32_t MissionRelease{};
    int32_t IsEnable{};
    int32_t MissionAchieve{}; // a MissionAchieveType
    int32_t MissionCondition{};
    int32_t MissionCount{};  // the count to reach
    int32_t MissionMove{};   // where its button leads: a MissionMoveType
    int32_t MissionItemId{}; // the reward
    int32_t MissionItemKind{};
    int32_t MissionItemAmount{};
    int32_t MissionResetType{};

    static const Engine::RecordType Type;
};

struct MissionMasterModel {
    std::vector<MissionMainMasterModel> MissionMainMasters;
    std::vector<MissionDetailMasterModel> MissionNormalMasters;
    std::vector<MissionDetailMasterModel> MissionDailyMasters;
    std::vector<MissionDetailMasterModel> MissionEventMasters;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Mission
