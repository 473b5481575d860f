#pragma once

#include <string_view>

namespace Core {

// The keys of the blackboard (DataManager), each with the type of what lies under it.
struct DataTransferKeys {
    using Key = std::string_view;

    // Quests
    static constexpr Key RegistKeyForPrevQuestData = "PrevQuestData";       // Ptr<QuestPlayRegistModel>
    static constexpr Key HomeToQuestViewKey = "HomeToQuestViewKey";         // QuestCategory
    static constexpr Key BarrackToQuestKey = "BarrackToQuestKey";           // Ptr<UserQuestModel>
    static constexpr Key RegistKeyTargetQuestId = "RegistKeyTargetQuestId"; // int32_t
    static constexpr Key RegistKeyTargetEventAreaGroupId = "RegistKeyTargetEventAreaGroupId"; // int32_t

    // Shops
    static constexpr Key HomeToShopViewKey = "HomeToShopViewKey";               // ShopCategory
    static constexpr Key OpenShopPurchaseTabKey = "OpenShopPurchaseTabKey";     // ShopPurchaseItemType
    static constexpr Key KeyExchangeShopDataStore = "KeyExchangeShopDataStore"; // Ptr<ShopExchangeItemModel>
    static constexpr Key KeyExchangeShopId = "KeyExchangeShopId";               // int32_t

    // Raids
    static constexpr Key KeyRaidBattleRewards =
        "KeyRaidBattleRewards";                                     // std::vector<Ptr<BattleDropRewardModel>>
    static constexpr Key KeyRaidDamagePoint = "KeyRaidDamagePoint"; // int32_t
    static constexpr Key RaidResultKey = "RaidResultKey";           // Ptr<RaidBattleResultModel>
    static constexpr Key RaidDeckKey = "RaidDeckKey"; // std::vector<Ptr<CharacterMainMasterModel>>

    // The labyrinth
    static constexpr Key RegistDungeonSortieKey = "RegistDungeonSortieKey";         // bool
    static constexpr Key RegistDungeonFloorClearKey = "RegistDungeonFloorClearKey"; // bool
    static constexpr Key RegistDungeonClearKey = "RegistDungeonClearKey";           // bool

    // PvP: an equipment of the deck may have changed, and the deck's character codes with commas between
    static constexpr Key PvpDeckUpdateAvailableKey = "PvpDeckUpdateAvailableKey"; // bool
    static constexpr Key PvpDeckUpdateJoinedCustomCharacterCdKey =
        "PvpDeckUpdateJoinedCustomCharacterCdKey"; // std::string

    // Other players
    static constexpr Key KeyFriendTownProfile = "KeyFriendTownProfile";                 // Ptr<ProfileModel>
    static constexpr Key KeyFriendTownProfileFromHome = "KeyFriendTownProfileFromHome"; // Ptr<ProfileModel>

    // Ways into single screens
    static constexpr Key HomeToBlacksmith = "HomeToBlacksmith"; // BlacksmithCategory
    static constexpr Key HomeToGacha = "HomeToGacha";           // int32_t: the gacha, or its ticket
    static constexpr Key RegistKeyForGotoMission = "RegistKeyForGotoMission"; // TabType
    static constexpr Key RegistKeyForUnopenBarrackTop =
        "UnopenBarrackTop"; // bool: skips the barrack's top menu
    static constexpr Key RegistKeyForNextScnetToAssetDownloaded =
        "RegistKeyForNextScnetToAssetDownloaded"; // std::string: the scene after the download

    // Home
    static constexpr Key RegistKeyForMissionCheck = "MissionCheck"; // bool: fetch the missions for the badge
    static constexpr Key RegistKeyForLateBattle = "LateBattle";     // bool: the server has heard of its end
    static constexpr Key RegistKeyForBackFromArena = "BackFromArena"; // bool
    // Engine::DateTime: the day of the last check for login bonuses; int32_t: the seconds after midnight from
    // which this device looks for new ones, so that not all players come at once
    static constexpr Key RegistKeyForLoginBonus = "LoginBonus";
    static constexpr Key RegistKeyForAcrossDaysRandSec = "AcrossDaysRandSec";
};

} // namespace Core
