#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Core {

// The keys of the local save, each with the type of its value. JSON values are records of the screen that
// saves them.
struct EasySaveKeyConst {
    using Key = std::string_view;

    // The device
    static constexpr Key ES_GameSetting = "ES_GameSetting";                             // JSON: volumes
    static constexpr Key ES_AssetbundleDownloadedList = "ES_AssetbundleDownloadedList"; // JSON
    static constexpr Key ES_AssetbundleLastList = "ES_AssetbundleLastList"; // text: as the server sent it
    static constexpr Key ES_LastMasterVersion = "ES_LastMasterVersion";     // JSON
    static constexpr Key ES_UserDiaplayId = "ES_UserDiaplayId";             // text
    static constexpr Key ES_LocalNotification = "ES_LocalNotification";     // JSON
    static constexpr Key ES_Advertise_Enabled = "ES_Advertise_Enabled";     // bool, true when absent

    // Decks and characters
    static constexpr Key ES_DeckId = "ES_DeckId";                               // JSON
    static constexpr Key ES_Character_Image = "ES_Character_Image";             // one integer per character
    static constexpr Key EventBossLastStartMember = "EventBossLastStartMember"; // text: comma-separated codes
    static constexpr Key ES_ExpeditionLastStartMember =
        "ES_ExpeditionLastStartMember";                                   // one text per expedition
    static constexpr Key ES_PvpLastStartMember = "ES_PvpLastStartMember"; // text: comma-separated codes

    // Home
    static constexpr Key ES_FirstInformationViewByDay = "ES_FirstInformationViewByDay"; // text: date
    static constexpr Key ES_LandingPlayed = "ES_LandingPlayed";                         // list of texts
    static constexpr Key ES_HomeTipsWatched = "ES_HomeTipsWatched";                     // text
    static constexpr Key ES_HomeShopPurchaseLimitPackClicked =
        "ES_HomeShopPurchaseLimitPackClicked";                    // integer
    static constexpr Key ES_Town_Tips = "ES_Town_Tips";           // bool
    static constexpr Key ES_ChatSetting = "ES_ChatSetting";       // JSON
    static constexpr Key ES_ChatIgnoreList = "ES_ChatIgnoreList"; // JSON

    // Battles against others
    static constexpr Key ES_PvpTipsPlayed = "ES_PvpTipsPlayed";                         // text: date
    static constexpr Key ES_Pvp_Ranking = "ES_Pvp_Ranking";                             // integer
    static constexpr Key ES_Pvp_FirstEntryRankConfirm = "ES_Pvp_FirstEntryRankConfirm"; // integer
    static constexpr Key ES_First_Raid = "ES_First_Raid";                               // bool
    static constexpr Key Raid_Team_Ranking = "Raid_Team_Ranking";                       // integer
    static constexpr Key ES_BattleReport = "ES_BattleReport";           // list of texts: see BattleReport
    static constexpr Key ES_DungeonTipsPlayed = "ES_DungeonTipsPlayed"; // one text per dungeon

    // Tips that have been shown: a text with a date
    static constexpr Key ES_ExpeditionTipsPlayed = "ES_ExpeditionTipsPlayed";
    static constexpr Key ES_BattlePassTopPlayed = "ES_BattlePassTopPlayed";
    static constexpr Key ES_First_EquipSkillExchange = "ES_First_EquipSkillExchange";
    static constexpr Key ES_CharacterEvolutionHowTo = "ES_CharacterEvolutionHowTo";
    // Tips to show on the first visit of a screen, deleted once shown: a text with the names of pictures
    static constexpr Key ES_First_CharaDetail = "ES_First_CharaDetail";
    static constexpr Key ES_First_CharaDeck = "ES_First_CharaDeck";
    static constexpr Key ES_First_CharaLvUp = "ES_First_CharaLvUp";
    static constexpr Key ES_First_CharaEvol = "ES_First_CharaEvol";
    static constexpr Key ES_First_Blacksmith = "ES_First_Blacksmith";
    static constexpr Key ES_First_BlackDev = "ES_First_BlackDev";
    static constexpr Key ES_First_BlackLvUp = "ES_First_BlackLvUp";
    static constexpr Key ES_First_VoteTop = "ES_First_VoteTop"; // text: date when it was shown

    static constexpr Key ES_PresentAllRecieveToggle =
        "ES_PresentAllRecieveToggle"; // text: the toggle is off if this exists

    // No longer written; old entries are still deleted.
    static constexpr Key ES_PR = "ES_pr";
    static constexpr Key ES_RaidBossReinforcement = "ES_RaidBossRf";

    static std::string GetExpeditionLastUseMemberKey(int32_t expeditionId);
    static std::string GetDungeonTipsPlayedKey(int32_t dungeonId);
    static std::string GetCharacterImageKey(std::string_view objectCd);
};

} // namespace Core
