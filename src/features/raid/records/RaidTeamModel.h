#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

// How a team stands.
struct RaidTeamData {
    int32_t TeamId{};
    int32_t DefeatCount{}; // bosses that it has beaten

    static const Engine::RecordType Type;
};

// A member of a team.
struct RaidTeamUser {
    std::string UserCd;
    int32_t RaidId{};
    int32_t TeamId{};
    int32_t LeaderCharacterId{};
    std::string UserName;
    std::string Message;
    int32_t Level{};
    int32_t IsTeamRankRewardReceivable{};
    int32_t IsTeamRankRewardReceived{};
    std::string TeamRankRewardViewedDate;
    std::string LastModified;
    bool IsFriend = false; // of the player

    std::string FormatedMessage() const; // says so when there is none

    static const Engine::RecordType Type;
};

// The raid in teams, and the player's part in it.
struct RaidTeamDataResponseModel {
    int32_t RaidId{};
    std::vector<Engine::Ptr<RaidTeamData>> Teams;
    int32_t TeamId{}; // the player's; 0 without one
    bool IsTeamRankRewardReceivable = false;
    bool IsTeamRankRewardReceived = false;
    std::string TeamRankRewardViewedDate;
    bool IsForcedSetTeamId = false; // it was too late to choose
};

struct RaidTeamProfileResponse {
    std::vector<Engine::Ptr<RaidTeamUser>> RaidTeamProfiles; // friends first
};

} // namespace CoreManager::Raid
