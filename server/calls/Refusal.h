#pragma once

#include <exception>

namespace Server {

// The status of a reply: success, or why the server refuses. Endpoints add the values they need, under the
// names that the game has for them (UserActionResultStatus).
enum class Status {
    Success = 1000,
    InvalidParameter = 10001,
    InvalidReceipt = 10002,
    Expired = 10003,
    NotMatchCondition = 10004,
    NotFoundUserData = 10012,
    NotFoundCharacter = 10013,
    NotFoundEquipment = 10014,
    NotFoundFriendData = 10016,
    NotEnoughGold = 10021,
    NotEnoughStamina = 10022,
    NotEnoughItem = 10023,
    NotEnoughGem = 10024,
    NotEnoughRaidPoint = 10026,
    NotEnoughPlayerBattlePoint = 10027,
    NotEnoughRecipe = 10028,
    NotFoundCreatingEquipment = 10029,
    OverMaxLevel = 10031,
    OverMaxAwakeningCount = 10032,
    OverLimitCount = 10033,
    OverLimitUserFriendCount = 10034,
    OverLimitOtherFriendCount = 10035,
    OverLimitMaxStamina = 10036,
    OverLimitMaxPlayerBattlePoint = 10037,
    OverLimitMaxRaidPoint = 10038,
    OverLimitedDuration = 10039,
    AlreadyReceived = 10041,
    OverLimitMaxPlayerRankBattlePoint = 10047,
    OverMaxEquipmentAwakeningCount = 10052,
    OverMaxSelectFortifyEquipmentCount = 10053,
    NotEnoughPlayerRankBattlePoint = 10054,
    NotYetReceivableCollectGold = 10055,
    AdvertisingRewardOverLimitCount = 10056,
    OverMaxReceiveGold = 10058,
    OverMaxReceivePoint = 10059,
    DeadRaidBoss = 11001,
    NoActiveRaidBoss = 11002,
    InvalidRaidBattleFlow = 11003,
    AggregatingRaidBattleRanking = 11006,
    NotYetReceivableRaidTeamRankReward = 11007,
    InvalidRaidTeamSetting = 11008,
    ExpireRaidTeamEntry = 11009,
    NotFoundAccountTransferUser = 12001,
    SameAccountTransferUser = 12002,
    AccountIntegrateNotFound = 12003,
    SameAccountIntegrateUser = 12004,
    NotEntryPlayerBattle = 13001,
    AggregatingPlayerBattleRanking = 13002,
    AlreadyReceivedPlayerBattleReward = 13003,
    NotFoundPlayerBattleDeck = 13004,
    PlayerBattleExpired = 13005,
    NotFoundPlayerBattleSessionData = 13006,
    AlreadyStartedExpedition = 14001,
    AlreadyStartedAnotherExpedition = 14002,
    AlreadyEndedExpedition = 14003,
    NotEndedExpeditionTime = 14004,
    NotFoundCollectEndAbleExpedition = 14005,
    NotEntryDungeon = 15001,
    AlreadyEnteredDungeon = 15002,
    AlreadyProgressMaxDungeonFloor = 15004,
    DungeonExpired = 15006,
    NotFoundDungeonSessionData = 15007,
    VotePerformExpired = 16001,
    VotePlaceExpired = 16002,
    VoteAggregating = 16003,
    AlreadyUserAccountDeleteRequestReceived = 19001,
};

// Thrown by an endpoint to refuse a call. The player's progress stays unchanged, and the game is told the
// reason.
class Refusal : public std::exception {
public:
    explicit Refusal(Status reason) : Reason(reason) {}
    const char* what() const noexcept override { return "refused"; }

    const Status Reason;
};

} // namespace Server
