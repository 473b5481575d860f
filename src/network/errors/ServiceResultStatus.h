#pragma once

#include <cstdint>

namespace Core::Network {

// The result of a request, as far as the game itself can tell.
struct ServiceResultStatus {
    static constexpr int32_t Success = 1000;
    static constexpr int32_t TimedOut = 1001;
    static constexpr int32_t RequestError = 1002;
    static constexpr int32_t NetworkError = 1003;
    static constexpr int32_t ServerError = 1004;
    static constexpr int32_t LoginError = 1005;
    static constexpr int32_t SystemError = 1006;
    static constexpr int32_t IllegalUserCode = 1007;
    static constexpr int32_t IllegalMasterData = 1008;
    static constexpr int32_t IllegalResponse = 1009;
    static constexpr int32_t PaymentCancel = 2001;
    static constexpr int32_t PaymentError = 2002;
    static constexpr int32_t Maintenance = 3000;
    static constexpr int32_t ModifyMasterData = 3001;
    static constexpr int32_t OldVersion = 4000;
    static constexpr int32_t ConnectionFailed = 5000;
    static constexpr int32_t ForbiddenUserAccess = 6000;
    static constexpr int32_t IntentionalAccountDeleteRequestedUserAccess = 7000;
    static constexpr int32_t ApplicationError = 9000;
    static constexpr int32_t NotImplement = 9999;
};

// Why the server refused a player's action.
struct UserActionResultStatus : ServiceResultStatus {
    static constexpr int32_t InvalidParameter = 10001;
    static constexpr int32_t InvalidReceipt = 10002;
    static constexpr int32_t Expired = 10003;
    static constexpr int32_t NotMatchCondition = 10004;
    static constexpr int32_t NotFoundMasterData = 10011;
    static constexpr int32_t NotFoundUserData = 10012;
    static constexpr int32_t NotFoundCharacter = 10013;
    static constexpr int32_t NotFoundEquipment = 10014;
    static constexpr int32_t NOT_FOUND_RAID_BOSS = 10015;
    static constexpr int32_t NOT_FOUND_FRIEND_DATA = 10016;
    static constexpr int32_t NotEnoughGold = 10021;
    static constexpr int32_t NotEnoughStamina = 10022;
    static constexpr int32_t NotEnoughItem = 10023;
    static constexpr int32_t NotEnoughGem = 10024;
    static constexpr int32_t NotEnoughPoint = 10025;
    static constexpr int32_t NotEnoughRaidPoint = 10026;
    static constexpr int32_t NotEnoughPlayerBattlePoint = 10027;
    static constexpr int32_t NotEnoughRecipe = 10028;
    static constexpr int32_t NotFoundCreatingEquipment = 10029;
    static constexpr int32_t OverMaxLevel = 10031;
    static constexpr int32_t OverMaxAwakeningCount = 10032;
    static constexpr int32_t OverLimitCount = 10033;
    static constexpr int32_t OverLimitUserFriendCount = 10034;
    static constexpr int32_t OverLimitOtherFriendCount = 10035;
    static constexpr int32_t OverLimitMaxStamina = 10036;
    static constexpr int32_t OverLimitMaxPlayerBattlePoint = 10037;
    static constexpr int32_t OverLimitMaxRaidPoint = 10038;
    static constexpr int32_t OverLimitedDuration = 10039;
    static constexpr int32_t AlreadyReceived = 10041;
    static constexpr int32_t AlreadyAgreement = 10042;
    static constexpr int32_t AlreadyReceivedGreet = 10043;
    static constexpr int32_t OverLimitMaxPlayerRankBattlePoint = 10047;
    static constexpr int32_t CanNotPropose = 10051;
    static constexpr int32_t OverMaxEquipmentAwakeningCount = 10052;
    static constexpr int32_t OverMaxSelectFortifyEquipmentCount = 10053;
    static constexpr int32_t NotEnoughPlayerRankBattlePoint = 10054;
    static constexpr int32_t NotYetReceivableCollectGold = 10055;
    static constexpr int32_t AdvertisingRewardOverLimitCount = 10056;
    static constexpr int32_t AdvertisingUserConfigDisable = 10057;
    static constexpr int32_t OverMaxReceiveGold = 10058;
    static constexpr int32_t OverMaxReceivePoint = 10059;
    static constexpr int32_t DeadRaidBoss = 11001;
    static constexpr int32_t NoActiveRaidBoss = 11002;
    static constexpr int32_t InvalidRaidBattleFlow = 11003;
    static constexpr int32_t SpendGemFoundResidue = 11005;
    static constexpr int32_t AggregatingRaidBattleRanking = 11006;
    static constexpr int32_t NotYetReceivableRaidTeamRankReward = 11007;
    static constexpr int32_t InvalidRaidTeamSetting = 11008;
    static constexpr int32_t ExpireRaidTeamEntry = 11009;
    static constexpr int32_t NotFoundAccountTransferUser = 12001;
    static constexpr int32_t SameAccountTransferUser = 12002;
    static constexpr int32_t AccountIntegrateNotFound = 12003;
    static constexpr int32_t SameAccountIntegrateUser = 12004;
    static constexpr int32_t LumexSystemError = 12007;
    static constexpr int32_t IntegrateOnce = 12008;
    static constexpr int32_t LumexPointNotEnough = 12009;
    static constexpr int32_t LumexPaymentIdNotIssued = 12010;
    static constexpr int32_t LumexItemNotFound = 12011;
    static constexpr int32_t LumexPurchaseError = 12012;
    static constexpr int32_t LumexOnetimeTokenError = 12013;
    static constexpr int32_t SamePlatformIntegrate = 12014;
    static constexpr int32_t NoneAmazonPlatformIntegrate = 12015;
    static constexpr int32_t PlayerBattleInvalidParameter = 13000;
    static constexpr int32_t NotEntryPlayerBattle = 13001;
    static constexpr int32_t AggregatingPlayerBattleRanking = 13002;
    static constexpr int32_t AlreadyReceivedPlayerBattleReward = 13003;
    static constexpr int32_t NotFoundPlayerBattleDeck = 13004;
    static constexpr int32_t PlayerBattleExpired = 13005;
    static constexpr int32_t NotFoundPlayerBattleSessionData = 13006;
    static constexpr int32_t AlreadyStartedExpedition = 14001;
    static constexpr int32_t AlreadyStartedAnotherExpedition = 14002;
    static constexpr int32_t AlreadyEndedExpedition = 14003;
    static constexpr int32_t NotEndedExpeditionTime = 14004;
    static constexpr int32_t NotFoundCollectEndAbleExpedition = 14005;
    static constexpr int32_t DungeonInvalidParameter = 15000;
    static constexpr int32_t NotEntryDungeon = 15001;
    static constexpr int32_t AlreadyEnteredDungeon = 15002;
    static constexpr int32_t AlreadyReceivedDungeonReward = 15003;
    static constexpr int32_t AlreadyProgressMaxDungeonFloor = 15004;
    static constexpr int32_t NotFoundDungeonDeck = 15005;
    static constexpr int32_t DungeonExpired = 15006;
    static constexpr int32_t NotFoundDungeonSessionData = 15007;
    static constexpr int32_t VotePerformExpired = 16001;
    static constexpr int32_t VotePlaceExpired = 16002;
    static constexpr int32_t VoteAggregating = 16003;
    static constexpr int32_t PrepareServiceInLumexExeApi = 18001;
    static constexpr int32_t MaintenanceApi = 18002;
    static constexpr int32_t PrepareServicesInAmazonApi = 18003;
    static constexpr int32_t StopServiceApi = 18901;
    static constexpr int32_t StopServiceAndResumeFutureApi = 18902;
    static constexpr int32_t StopServiceAndBackToTitleApi = 18903;
    static constexpr int32_t AlreadyUserAccountDeleteRequestReceived = 19001;
    static constexpr int32_t CustomError = 19999;
    static constexpr int32_t LUMEXCheckLoginErrorByOnetimeToken = 70000;
};

} // namespace Core::Network
