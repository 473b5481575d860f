#include "features/raid/records/RaidTeamModel.h"

namespace CoreManager::Raid {

RECORD(RaidTeamData, FIELD("teamId", TeamId), FIELD("count", DefeatCount));

RECORD(RaidTeamUser, FIELD("userCd", UserCd), FIELD("raidId", RaidId), FIELD("teamId", TeamId),
       FIELD("leaderCharacterId", LeaderCharacterId), FIELD("userName", UserName), FIELD("message", Message),
       FIELD("level", Level), FIELD("isTeamRankRewardReceivable", IsTeamRankRewardReceivable),
       FIELD("isTeamRankRewardReceived", IsTeamRankRewardReceived),
       FIELD("teamRankRewardViewedDate", TeamRankRewardViewedDate), FIELD("lastModified", LastModified));

std::string RaidTeamUser::FormatedMessage() const {
    return Message.empty() ? "[ひとことが設定されていません]" : Message;
}

} // namespace CoreManager::Raid
