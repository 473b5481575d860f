#pragma once

#include "engine/data/Field.h"
#include "features/raid/records/RaidPushConfigModel.h"
#include "records/user/UserMasterModel.h"

namespace CoreManager::User {

// The player's main record: identity, level, currencies and settings. Flags are 1 for yes; dates are
// "yyyyMMddHHmmss".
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

    // Points that recover over time, as of their recovery date. The seconds are those that had already passed
    // towards the next point.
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
    int32_t PurchaseLimitType{}; // age group; 0 until the player has entered it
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

    // Values from the player's rank count as 0 if its row is missing.
    int32_t MaxStamina() const { return Sum(RankMaster ? RankMaster->StaminaMax : 0, MaxStaminaBonus); }
    int32_t TotalExp() const { return RankMaster ? RankMaster->TotalRankExp : 0; }
    int32_t NextLevelExp() const { return RankMaster ? RankMaster->NextRankExp : 0; }
    int32_t TotalGem() const { return Sum(FreeGem, PaidGem); }

    // The current number of recovering points, and the seconds until the next one (0 when full).
    int32_t Stamina() const;
    int32_t RemainSec() const;
    int32_t RaidPoint() const;
    int32_t RaidRemainSec() const;
    int32_t PlayerBattlePoint() const;
    int32_t PlayerBattleRemainSec() const;
    int32_t PlayerRankBattlePoint() const;
    int32_t PlayerRankBattleRemainSec() const;

    // Settings shared by all accounts. A missing one has the value `otherwise`.
    Engine::Ptr<const UserConfigMasterModel> GetConfigMaster(Core::UserConfigType type) const;
    int32_t GetConfigValue(Core::UserConfigType configType, int32_t otherwise = 0) const;
    int32_t MaxGold() const { return GetConfigValue(Core::UserConfigType::GOLD_MAX); }
    int32_t MaxGachaPoint() const { return GetConfigValue(Core::UserConfigType::GACHA_POINT_MAX); }
    int32_t MaxItem() const { return GetConfigValue(Core::UserConfigType::ITEM_MAX); }
    int32_t StaminaPerRecoveryTime() const {
        return GetConfigValue(Core::UserConfigType::STAMINA_PER_SECOND);
    }
    int32_t MaxRaidPoint() const { return GetConfigValue(Core::UserConfigType::RAID_POINT_MAX); }
    int32_t RaidPointPerRecoveryTime() const {
        return GetConfigValue(Core::UserConfigType::RAID_POINT_PER_SECOND);
    }
    int32_t MaxPlayerBattlePoint() const {
        return GetConfigValue(Core::UserConfigType::PLAYER_BATTLE_POINT_MAX);
    }
    int32_t PlayerBattlePointPerRecoveryTime() const {
        return GetConfigValue(Core::UserConfigType::PLAYER_BATTLE_POINT_PER_SECOND);
    }
    int32_t MaxPlayerRankBattlePoint() const {
        return GetConfigValue(Core::UserConfigType::PLAYER_RANK_BATTLE_POINT_MAX);
    }
    int32_t PlayerRankBattlePointPerRecoveryTime() const {
        return GetConfigValue(Core::UserConfigType::PLAYER_RANK_BATTLE_POINT_PER_SECOND);
    }
    int32_t StaminaRecoveryGemAmount() const {
        return GetConfigValue(Core::UserConfigType::STAMINA_GEM_RECOVERY_AMOUNT);
    }
    int32_t StaminaRecoveryGemCost() const {
        return GetConfigValue(Core::UserConfigType::STAMINA_GEM_RECOVERY_COST);
    }
    int32_t RaidPointRecoveryGemCost() const {
        return GetConfigValue(Core::UserConfigType::RAID_POINT_GEM_RECOVERY_COST);
    }
    int32_t EquipmentCreateReduceTimePerGem() const {
        return GetConfigValue(Core::UserConfigType::EQUIPMENT_CREATE_REDUCE_TIME_BY_PER_GEM);
    }
    int32_t ExpeditionReduceTimePerGem() const {
        return GetConfigValue(Core::UserConfigType::EXPEDITION_REDUCE_TIME_BY_PER_GEM);
    }
    int32_t HomeThemeType() const { return GetConfigValue(Core::UserConfigType::HOME_THEME_TYPE, 1); }
    int32_t DungeonRetireTime() const { return GetConfigValue(Core::UserConfigType::DUNGEON_RETIRE_TIME); }
    int32_t CollectGoldAmountPerPlayerLevel() const {
        return GetConfigValue(Core::UserConfigType::COLLECT_GOLD_AMOUNT_PER_PLAYER_LEVEL);
    }
    int32_t CollectGoldAmountPerPopulationLevel() const {
        return GetConfigValue(Core::UserConfigType::COLLECT_GOLD_AMOUNT_PER_POPULATION_LEVEL);
    }

    // Web pages; null or empty if the server provides none.
    Engine::Ptr<const UserUrlSettingMasterModel>
    GetUrlSettingConfigMaster(Core::UserUrlSettingType type) const;
    std::string GetUrlSettingMasterUrl(Core::UserUrlSettingType type) const;

    // Whether a gain would exceed a limit. Reaching it exactly is allowed.
    static bool IsOverflowResource(int32_t possession, int32_t possessionLimit, int32_t incrementAmount);
    bool IsOverflowGoldResource(int32_t increaseGold) const {
        return IsOverflowResource(Gold, MaxGold(), increaseGold);
    }
    bool IsOverflowGachaPointResource(int32_t increaseGachaPoint) const {
        return IsOverflowResource(GachaPoint, MaxGachaPoint(), increaseGachaPoint);
    }
    bool IsOverflowOtherItemResource(int32_t possession, int32_t increaseAmount) const {
        return IsOverflowResource(possession, MaxItem(), increaseAmount);
    }

    // Whether the rewarded video of a screen may be offered.
    bool EnableHomeAdReward() const {
        return IsOffered(Core::UserConfigType::ENABLE_HOME_AD_REWARD, HomeAdvertiseViewAble);
    }
    bool EnableMissionAdReward() const {
        return IsOffered(Core::UserConfigType::ENABLE_MISSION_AD_REWARD, MissionAdvertiseViewAble);
    }
    bool EnableGachaAdReward() const {
        return IsOffered(Core::UserConfigType::ENABLE_GACHA_AD_REWARD, GachaAdvertiseViewAble);
    }
    bool EnableShopAdReward() const {
        return IsOffered(Core::UserConfigType::ENABLE_SHOP_AD_REWARD, ShopAdvertiseViewAble);
    }

    static const Engine::RecordType Type;

private:
    bool IsOffered(Core::UserConfigType type, int32_t isViewAble) const {
        return GetConfigValue(type) == 1 && isViewAble == 1;
    }
    static int32_t Sum(int32_t one, int32_t other); // limited to the range of int32_t
};

} // namespace CoreManager::User
