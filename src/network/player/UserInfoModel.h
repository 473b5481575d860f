#pragma once

#include "engine/data/Field.h"
#include "features/raid/records/RaidPushConfigModel.h"
#include "records/user/UserMasterModel.h"

namespace CoreManager::User {

// Who the player is and what the player has. Flags are 1 for yes, dates "yyyyMMddHHmmss".
struct UserInfoModel {
    std::string UserCd;
    std::string DisplayId; // the id that players see
    std::string UserName;
    std::string RegisterDate;
    int32_t IsEnabled{};
    int32_t Exp{};
    int32_t Level{};
    int32_t Gold{};
    int32_t GachaPoint{};
    int32_t FreeGem{};
    int32_t PaidGem{};
    int32_t IsFinishedTutorial{};
    int32_t TutorialStep{};
    int32_t DefaultDeckId{};
    std::string Message;
    int32_t IsSoundMute{};
    int32_t BgmVolume{};
    int32_t SeVolume{};
    int32_t VoiceVolume{};
    int32_t BattleSpeed{};
    int32_t IsAutoSkill{};

    // What grows back by itself: how much there was at its date, and the seconds that the next one had
    // waited.
    int32_t UserStamina{};
    int32_t UserRemainSec{};
    std::string RecoveryDate;
    int32_t UserRaidPoint{};
    int32_t UserRaidRemainSec{};
    std::string RaidRecoveryDate;
    int32_t UserPlayerBattlePoint{};
    int32_t UserPlayerBattleRemainSec{};
    std::string PlayerBattleRecoveryDate;
    int32_t UserPlayerRankBattlePoint{};
    int32_t UserPlayerRankBattleRemainSec{};
    std::string PlayerRankBattleRecoveryDate;

    int32_t CharacterMaxCount{};
    int32_t EquipmentMaxCount{};
    int32_t DeckMaxCount{};
    int32_t FriendMaxCount{};
    std::string LeaderCharacterCd;
    int32_t AgreementServiceVersion{};
    int32_t PlayerBattleWinCount{};
    int32_t PlayerBattleLoseCount{};
    std::string LastTownCollectGoldDate;
    int32_t PurchaseLimitType{}; // the age band; 0 until the player has told it
    std::string PurchaseLimitLastModifyDate;
    std::string SystemDate; // the server's time
    int32_t HomeAdvertiseViewAble{};
    int32_t MissionAdvertiseViewAble{};
    int32_t GachaAdvertiseViewAble{};
    int32_t ShopAdvertiseViewAble{};
    Engine::Ptr<Raid::RaidPushConfigModel> RaidPushConfig;

    Engine::Ptr<const UserRankMasterModel> RankMaster;
    std::vector<Engine::Ptr<const UserConfigMasterModel>> ConfigMasters;
    std::vector<Engine::Ptr<const UserUrlSettingMasterModel>> UrlSettingMasters;
    int32_t MaxStaminaBonus{}; // from the town

    static const Engine::RecordType Type;
};

} // namespace CoreManager::User
