#pragma once

#include "scenes/MoveScenePoint.h"

#include <string>

namespace Gui {

// The names of the game's scenes.
struct LoadSceneConst {
    static constexpr char SPLASH[] = "Splash";
    static constexpr char STARTER[] = "_Starter";
    static constexpr char RETURN_TITLE[] = "ReturnTitle";
    static constexpr char TITLE[] = "Title";
    static constexpr char HOME[] = "Home";
    static constexpr char SHOP[] = "Shop";
    static constexpr char STORY[] = "Story";
    static constexpr char QUEST[] = "Quest";
    static constexpr char BARRACK[] = "Barrack";
    static constexpr char BLACKSMITH[] = "Blacksmith";
    static constexpr char MISSION[] = "Mission";
    static constexpr char ITEM[] = "Item";
    static constexpr char FRIEND[] = "Friend";
    static constexpr char FRIENDTOWN[] = "FriendTown";
    static constexpr char GACHA[] = "Gacha";
    static constexpr char GACHA_PLAY[] = "GachaPlay";
    static constexpr char GACHA_RESULT[] = "GachaResult";
    static constexpr char PRESENT[] = "Present";
    static constexpr char LOGIN_BONUS[] = "LoginBonus";
    static constexpr char CAMPAIGN_LOGIN_BONUS[] = "CampaignLoginBonus";
    static constexpr char INFORMATION[] = "Information";
    static constexpr char EXCHANGE[] = "Exchange";
    static constexpr char LOAD_INFORMATION[] = "LoadInformation";
    static constexpr char SCENARIO_LIST[] = "ScenarioList";
    static constexpr char HELP[] = "Help";
    static constexpr char CHARACTER_PREVIEW[] = "CharacterPreview";
    static constexpr char CAMPAIGN[] = "Campaign";
    static constexpr char DOWNLOAD_ASSETBUNDLE[] = "DownloadAssetbundle";
    static constexpr char EXPEDITION[] = "Expedition";
    static constexpr char VOTE[] = "Vote";
    static constexpr char BATTLE_PASS[] = "BattlePass";
    static constexpr char RECOVERY_STAMINA[] = "RecoveryStamina";
    static constexpr char TUTORIAL[] = "Tutorial";
    static constexpr char BATTLE_LOAD[] = "BattlePlay";
    static constexpr char BATTLE_RESULT[] = "BattleResult";
    static constexpr char PLAYER_BATTLE[] = "PlayerBattlePlay";
    static constexpr char RAID_TOP[] = "RaidTop";
    static constexpr char RAID_GROUP[] = "RaidGroup";
    static constexpr char RAID_RESULT[] = "RaidBattleResult";
    static constexpr char PVP[] = "Pvp";
    static constexpr char DUNGEON[] = "Dungeon";
    static constexpr char RANKING[] = "Ranking";
    static constexpr char ARENA_ENTRANCE[] = "ArenaEntrance";
    static constexpr char MAINTENANCE[] = "Maintenance";
    static constexpr char OTHERSETTING[] = "OtherSetting";
    static constexpr char LOGIN_BONUS_BOARD[] = "LoginBonusBoard";

    // Returns the scene that a banner or a mission loads to reach a point; empty if it loads none.
    static std::string GetSceneNameBy(MoveScenePoint point);
    // Returns the scene that contains a point, however it is reached. Only None and OpenBrowser have none.
    static std::string SceneOf(MoveScenePoint point);
};

} // namespace Gui
