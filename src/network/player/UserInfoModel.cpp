#include "network/player/UserInfoModel.h"

namespace CoreManager::User {

RECORD(UserInfoModel, FIELD("userCd", UserCd), FIELD("displayId", DisplayId), FIELD("userName", UserName),
       FIELD("registerDate", RegisterDate), FIELD("isEnabled", IsEnabled), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("gold", Gold), FIELD("gachaPoint", GachaPoint), FIELD("freeGem", FreeGem),
       FIELD("paidGem", PaidGem), FIELD("isFinishedTutorial", IsFinishedTutorial),
       FIELD("tutorialStep", TutorialStep), FIELD("defaultDeckId", DefaultDeckId), FIELD("message", Message),
       FIELD("IsSoundMute", IsSoundMute), FIELD("bgmVolume", BgmVolume), FIELD("seVolume", SeVolume),
       FIELD("voiceVolume", VoiceVolume), FIELD("battleSpeed", BattleSpeed),
       FIELD("isAutoSkill", IsAutoSkill), FIELD("stamina", UserStamina), FIELD("remainSec", UserRemainSec),
       FIELD("recoveryDate", RecoveryDate), FIELD("raidPoint", UserRaidPoint),
       FIELD("raidRemainSec", UserRaidRemainSec), FIELD("raidRecoveryDate", RaidRecoveryDate),
       FIELD("playerBattlePoint", UserPlayerBattlePoint),
       FIELD("playerBattleRemainSec", UserPlayerBattleRemainSec),
       FIELD("playerBattleRecoveryDate", PlayerBattleRecoveryDate),
       FIELD("playerRankBattlePoint", UserPlayerRankBattlePoint),
       FIELD("playerRankBattleRemainSec", UserPlayerRankBattleRemainSec),
       FIELD("playerRankBattleRecoveryDate", PlayerRankBattleRecoveryDate),
       FIELD("characterMaxCount", CharacterMaxCount), FIELD("equipmentMaxCount", EquipmentMaxCount),
       FIELD("deckMaxCount", DeckMaxCount), FIELD("friendMaxCount", FriendMaxCount),
       FIELD("leaderCharacterCd", LeaderCharacterCd),
       FIELD("agreementServiceVersion", AgreementServiceVersion),
       FIELD("playerBattleWinCount", PlayerBattleWinCount),
       FIELD("playerBattleLoseCount", PlayerBattleLoseCount),
       FIELD("lastTownCollectGoldDate", LastTownCollectGoldDate),
       FIELD("purchaseLimitType", PurchaseLimitType),
       FIELD("purchaseLimitLastModifyDate", PurchaseLimitLastModifyDate), FIELD("systemDate", SystemDate),
       FIELD("homeAdvertiseViewAble", HomeAdvertiseViewAble),
       FIELD("missionAdvertiseViewAble", MissionAdvertiseViewAble),
       FIELD("gachaAdvertiseViewAble", GachaAdvertiseViewAble),
       FIELD("shopAdvertiseViewAble", ShopAdvertiseViewAble), FIELD("raidPushConfig", RaidPushConfig));

} // namespace CoreManager::User
