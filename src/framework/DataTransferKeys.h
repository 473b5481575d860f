#pragma once

#include "framework/DataManager.h"

#include <cstdint>
#include <vector>

namespace Core {
enum class QuestCategory : int32_t;
}
namespace CoreManager::Battle {
struct BattleDropRewardModel;
}
namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace CoreManager::Equipment {
enum class BlacksmithCategory : int32_t;
}
namespace CoreManager::Friend {
struct ProfileModel;
}
namespace CoreManager::Quest {
struct QuestPlayRegistModel;
struct UserQuestModel;
} // namespace CoreManager::Quest
namespace CoreManager::Raid {
struct RaidBattleResultModel;
}
namespace CoreManager::Shop {
enum class ShopCategory : int32_t;
enum class ShopPurchaseItemType : int32_t;
struct ShopExchangeItemModel;
} // namespace CoreManager::Shop
namespace Engine {
struct DateTime;
}
namespace Gui::Mission {
enum class TabType : int32_t;
}

namespace Core {

// The keys of the blackboard (DataManager), each with the type of its value.
struct DataTransferKeys {
    template <class T> using Key = DataManager::Key<T>;
    template <class T> using Ptr = Engine::Ptr<T>;

    // Quests
    static constexpr Key<Ptr<CoreManager::Quest::QuestPlayRegistModel>> RegistKeyForPrevQuestData =
        "PrevQuestData";
    static constexpr Key<QuestCategory> HomeToQuestViewKey = "HomeToQuestViewKey";
    static constexpr Key<Ptr<CoreManager::Quest::UserQuestModel>> BarrackToQuestKey = "BarrackToQuestKey";
    static constexpr Key<int32_t> RegistKeyTargetQuestId = "RegistKeyTargetQuestId";
    static constexpr Key<int32_t> RegistKeyTargetEventAreaGroupId = "RegistKeyTargetEventAreaGroupId";

    // Shops
    static constexpr Key<CoreManager::Shop::ShopCategory> HomeToShopViewKey = "HomeToShopViewKey";
    static constexpr Key<CoreManager::Shop::ShopPurchaseItemType> OpenShopPurchaseTabKey =
        "OpenShopPurchaseTabKey";
    static constexpr Key<Ptr<CoreManager::Shop::ShopExchangeItemModel>> KeyExchangeShopDataStore =
        "KeyExchangeShopDataStore";
    static constexpr Key<int32_t> KeyExchangeShopId = "KeyExchangeShopId";

    // Raids
    static constexpr Key<std::vector<Ptr<CoreManager::Battle::BattleDropRewardModel>>> KeyRaidBattleRewards =
        "KeyRaidBattleRewards";
    static constexpr Key<int32_t> KeyRaidDamagePoint = "KeyRaidDamagePoint";
    static constexpr Key<Ptr<CoreManager::Raid::RaidBattleResultModel>> RaidResultKey = "RaidResultKey";
    static constexpr Key<std::vector<Ptr<const CoreManager::Character::CharacterMainMasterModel>>>
        RaidDeckKey = "RaidDeckKey";

    // The labyrinth
    static constexpr Key<bool> RegistDungeonSortieKey = "RegistDungeonSortieKey";
    static constexpr Key<bool> RegistDungeonFloorClearKey = "RegistDungeonFloorClearKey";
    static constexpr Key<bool> RegistDungeonClearKey = "RegistDungeonClearKey";

    // PvP, not in use: whether the deck's equipment may have changed, and the deck's character codes,
    // comma-separated
    static constexpr Key<bool> PvpDeckUpdateAvailableKey = "PvpDeckUpdateAvailableKey";
    static constexpr Key<std::string> PvpDeckUpdateJoinedCustomCharacterCdKey =
        "PvpDeckUpdateJoinedCustomCharacterCdKey";

    // Other players
    static constexpr Key<Ptr<CoreManager::Friend::ProfileModel>> KeyFriendTownProfile =
        "KeyFriendTownProfile";
    static constexpr Key<Ptr<CoreManager::Friend::ProfileModel>> KeyFriendTownProfileFromHome =
        "KeyFriendTownProfileFromHome";

    // What to open on other screens
    static constexpr Key<CoreManager::Equipment::BlacksmithCategory> HomeToBlacksmith = "HomeToBlacksmith";
    static constexpr Key<int32_t> HomeToGacha = "HomeToGacha"; // id of a gacha or ticket
    static constexpr Key<Gui::Mission::TabType> RegistKeyForGotoMission = "RegistKeyForGotoMission";
    // Skips the barrack's top menu.
    static constexpr Key<bool> RegistKeyForUnopenBarrackTop = "UnopenBarrackTop";
    // The scene after the download.
    static constexpr Key<std::string> RegistKeyForNextScnetToAssetDownloaded =
        "RegistKeyForNextScnetToAssetDownloaded";

    // Home
    static constexpr Key<bool> RegistKeyForMissionCheck = "MissionCheck"; // fetch the missions for the badge
    static constexpr Key<bool> RegistKeyForLateBattle = "LateBattle"; // an earlier battle was reported late
    static constexpr Key<bool> RegistKeyForBackFromArena = "BackFromArena"; // never set at present
    // The day of the last check for login bonuses, and how many seconds after midnight this device checks for
    // new ones, so that not all devices do so at once
    static constexpr Key<Engine::DateTime> RegistKeyForLoginBonus = "LoginBonus";
    static constexpr Key<int32_t> RegistKeyForAcrossDaysRandSec = "AcrossDaysRandSec";
    // The day on which the tables that follow the calendar were loaded
    static constexpr Key<Engine::DateTime> DailyDataLoaded = "DailyDataLoaded";
};

} // namespace Core
