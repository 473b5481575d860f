#pragma once

#include <string_view>

namespace Core {

// The keys of the blackboard (DataManager), each with the type of its value.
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
    static constexpr Key RaidDeckKey = "RaidDeckKey"; // std::vector<Ptr<const CharacterMainMasterModel>>

    // The labyrinth
    static constexpr Key RegistDungeonSortieKey = "RegistDungeonSortieKey";         // bool
    static constexpr Key RegistDungeonFloorClearKey = "RegistDungeonFloorClearKey"; // bool
    static constexpr Key RegistDungeonClearKey = "RegistDungeonClearKey";           // bool

    // PvP, not in use: whether the deck's equipment may have changed, and the deck's character codes,
    // comma-separated
    static constexpr Key PvpDeckUpdateAvailableKey = "PvpDeckUpdateAvailableKey"; // bool
    static constexpr Key PvpDeckUpdateJoinedCustomCharacterCdKey =
        "PvpDeckUpdateJoinedCustomCharacterCdKey"; // std::string

    // Other players
    static constexpr Key KeyFriendTownProfile = "KeyFriendTownProfile";                 // Ptr<ProfileModel>
    static constexpr Key KeyFriendTownProfileFromHome = "KeyFriendTownProfileFromHome"; // Ptr<ProfileModel>

    // What to open on other screens
    static constexpr Key HomeToBlacksmith = "HomeToBlacksmith"; // BlacksmithCategory
    static constexpr Key HomeToGacha = "HomeToGacha";           // int32_t: id of a gacha or ticket
    static constexpr Key RegistKeyForGotoMission = "RegistKeyForGotoMission"; // TabType
    static constexpr Key RegistKeyForUnopenBarrackTop =
        "UnopenBarrackTop"; // bool: skips the barrack's top menu
    static constexpr Key RegistKeyForNextScnetToAssetDownloaded =
        "RegistKeyForNextScnetToAssetDownloaded"; // std::string: the scene after the download

    // Home
    static constexpr Key RegistKeyForMissionCheck = "MissionCheck"; // bool: fetch the missions for the badge
    static constexpr Key RegistKeyForLateBattle = "LateBattle"; // bool: an earlier battle was reported late
    static constexpr Key RegistKeyForBackFromArena = "BackFromArena"; // bool; never set at present
    // Engine::DateTime: the day of the last check for login bonuses; int32_t: how many seconds after midnight
    // this device checks for new ones, so that not all devices do so at once
    static constexpr Key RegistKeyForLoginBonus = "LoginBonus";
    static constexpr Key RegistKeyForAcrossDaysRandSec = "AcrossDaysRandSec";
};

} // namespace Core
