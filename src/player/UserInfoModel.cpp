#include "player/UserInfoModel.h"

#include "engine/Log.h"
#include "framework/IntegerUtils.h"
#include "player/BattleContentsStaminaUtil.h"
#include "player/StaminaUtils.h"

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

namespace {

template <class Rows, class Fits> typename Rows::value_type FirstOf(const Rows& rows, Fits fits) {
    const auto found = std::find_if(rows.begin(), rows.end(), fits);
    return found == rows.end() ? nullptr : *found;
}

const std::string& FirstNonEmpty(const std::string& date, const std::string& otherwise) {
    return date.empty() ? otherwise : date;
}

} // namespace

Engine::Ptr<const UserConfigMasterModel> UserInfoModel::GetConfigMaster(Core::UserConfigType type) const {
    return FirstOf(ConfigMasters, [type](const auto& row) { return row->ConfigId == type; });
}

int32_t UserInfoModel::GetConfigValue(Core::UserConfigType configType, int32_t otherwise) const {
    const Engine::Ptr<const UserConfigMasterModel> row = GetConfigMaster(configType);
    return row ? row->ConfigValue : otherwise;
}

Engine::Ptr<const UserUrlSettingMasterModel>
UserInfoModel::GetUrlSettingConfigMaster(Core::UserUrlSettingType type) const {
    return FirstOf(UrlSettingMasters, [type](const auto& row) { return row->SettingType == type; });
}

std::string UserInfoModel::GetUrlSettingMasterUrl(Core::UserUrlSettingType type) const {
    const Engine::Ptr<const UserUrlSettingMasterModel> row = GetUrlSettingConfigMaster(type);
    return row ? row->SettingValue : "";
}

int32_t UserInfoModel::Sum(int32_t one, int32_t other) {
    return Core::IntegerUtils::Truncate(static_cast<double>(one) + other);
}

int32_t UserInfoModel::Stamina() const {
    return Quest::StaminaUtils::GetStamina(UserStamina, MaxStamina(), UserRemainSec, StaminaPerRecoveryTime(),
                                           FirstNonEmpty(RecoveryDate, RegisterDate));
}
int32_t UserInfoModel::RemainSec() const {
    return Quest::StaminaUtils::GetRemainTime(std::min(UserStamina, MaxStamina()), MaxStamina(),
                                              UserRemainSec, StaminaPerRecoveryTime(),
                                              FirstNonEmpty(RecoveryDate, RegisterDate));
}
int32_t UserInfoModel::RaidPoint() const {
    return Item::BattleContentsStaminaUtil::GetStaminaWithOverflow(
        UserRaidPoint, MaxRaidPoint(), UserRaidRemainSec, RaidPointPerRecoveryTime(), RaidRecoveryDate);
}
int32_t UserInfoModel::RaidRemainSec() const {
    return Item::BattleContentsStaminaUtil::GetRemainTime(std::min(UserRaidPoint, MaxRaidPoint()),
                                                          MaxRaidPoint(), UserRaidRemainSec,
                                                          RaidPointPerRecoveryTime(), RaidRecoveryDate);
}
int32_t UserInfoModel::PlayerBattlePoint() const {
    return Item::BattleContentsStaminaUtil::GetStamina(
        UserPlayerBattlePoint, MaxPlayerBattlePoint(), UserPlayerBattleRemainSec,
        PlayerBattlePointPerRecoveryTime(), FirstNonEmpty(PlayerBattleRecoveryDate, RegisterDate));
}
int32_t UserInfoModel::PlayerBattleRemainSec() const {
    return Item::BattleContentsStaminaUtil::GetRemainTime(
        std::min(UserPlayerBattlePoint, MaxPlayerBattlePoint()), MaxPlayerBattlePoint(),
        UserPlayerBattleRemainSec, PlayerBattlePointPerRecoveryTime(),
        FirstNonEmpty(PlayerBattleRecoveryDate, RegisterDate));
}
int32_t UserInfoModel::PlayerRankBattlePoint() const {
    return Item::BattleContentsStaminaUtil::GetStamina(
        UserPlayerRankBattlePoint, MaxPlayerRankBattlePoint(), UserPlayerRankBattleRemainSec,
        PlayerRankBattlePointPerRecoveryTime(), FirstNonEmpty(PlayerRankBattleRecoveryDate, RegisterDate));
}
int32_t UserInfoModel::PlayerRankBattleRemainSec() const {
    return Item::BattleContentsStaminaUtil::GetRemainTime(
        std::min(UserPlayerRankBattlePoint, MaxPlayerRankBattlePoint()), MaxPlayerRankBattlePoint(),
        UserPlayerRankBattleRemainSec, PlayerRankBattlePointPerRecoveryTime(),
        FirstNonEmpty(PlayerRankBattleRecoveryDate, RegisterDate));
}

bool UserInfoModel::IsOverflowResource(int32_t possession, int32_t possessionLimit, int32_t incrementAmount) {
    const auto warn = [&](const char* reason) {
        Engine::Log::Warning(std::string("Overflow adding ") + reason +
                             " possession: " + std::to_string(possession) +
                             ", incrementAmount: " + std::to_string(incrementAmount));
    };
    if (Core::IntegerUtils::IsAddingWillOverflow(possession, incrementAmount)) {
        warn("will amount");
        return true;
    }
    const bool exceedsLimit = possession + incrementAmount > possessionLimit;
    if (exceedsLimit) warn("toleranceMaxAmount");
    return exceedsLimit;
}

} // namespace CoreManager::User
