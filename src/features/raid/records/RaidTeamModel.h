#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

// A team's result so far.
struct RaidTeamData {
    int32_t TeamId{};
    int32_t DefeatCount{}; // how many bosses it has defeated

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
    bool IsFriend = false; // whether they are the player's friend

    std::string FormatedMessage() const; // or a text saying that there is none

    static const Engine::RecordType Type;
};

// The state of a team raid, for all teams and for the player.
struct RaidTeamDataResponseModel {
    int32_t RaidId{};
    std::vector<Engine::Ptr<RaidTeamData>> Teams;
    int32_t TeamId{}; // the player's; 0 without one
    bool IsTeamRankRewardReceivable = false;
    bool IsTeamRankRewardReceived = false;
    std::string TeamRankRewardViewedDate;
    bool IsForcedSetTeamId = false; // the server has chosen the team, as the player hadn't
};

struct RaidTeamProfileResponse {
    std::vector<Engine::Ptr<RaidTeamUser>> RaidTeamProfiles; // friends first
};

} // namespace CoreManager::Raid
