#pragma once

namespace Gui {

// The names of bundles and of the assets in them. {0} stands for a number or a name. An asset that has no
// bundle here is alone in a bundle of the same name.
struct AssetBundleNameConst {
    static constexpr char BundleName_Tutorial[] = "tutorial_assets";

    static constexpr char BundleName_Equipment[] = "equipment";
    static constexpr char AssetName_Equipment[] = "equipment_{0}";

    static constexpr char BundleName_Item[] = "item";
    static constexpr char AssetName_Item[] = "item_{0}";

    static constexpr char BundleName_ExchangeShopIcon[] = "exchange_shop_icon";
    static constexpr char AssetName_ExchangeShopIcon[] = "esi_{0}";

    static constexpr char BundleName_ShopUnitIcon[] = "shop_unit_icon";
    static constexpr char AssetName_ShopUnitIcon[] = "sui_{0}";
    static constexpr char AssetName_ShopItemBanner[] = "shop_item_banner_{0}";

    static constexpr char BundleName_Sound[] = "sound";
    static constexpr char AssetName_Sound_InGame[] = "in_game";
    static constexpr char AssetName_Sound_OutGame[] = "out_game";
    static constexpr char AssetName_Sound_InGame_Se[] = "in_game_se";
    static constexpr char AssetName_Sound_InGame_Se_Raid[] = "in_game_se_raid";
    static constexpr char AssetName_Sound_InGame_Se_Result[] = "in_game_se_result";
    static constexpr char AssetName_Sound_Bgm_BossBattle[] = "bgm_bossbattle";
    static constexpr char AssetName_Sound_Bgm_NormalBattle[] = "bgm_normalbattle";
    static constexpr char AssetName_Sound_Bgm_Pvp[] = "bgm_pvp";
    static constexpr char AssetName_Sound_Bgm_Raid[] = "bgm_raid";

    static constexpr char BundleName_QuestLandMarkIcon[] = "quest_landmark_icon";
    static constexpr char AssetName_QuestLandMarkIcon[] = "quest_landmark_icon_{0}";

    static constexpr char BundleName_QuestDropBoostIcon[] = "quest_drop_boost_icon";
    static constexpr char AssetName_QuestDropBoostIcon[] = "quest_drop_boost_icon_{0}";

    static constexpr char BundleName_Voice[] = "voice_{0}";
    static constexpr char AssetName_Voice[] = "{0}{1:00}";

    static constexpr char BundleName_MenuCommonHeader[] = "menu_common_header";
    static constexpr char AssetName_MenuCommonHeader_BtnBack[] = "1-1_button_back 1";
    static constexpr char AssetName_MenuCommonHeader_BtnReturn[] = "1-1_button_city";
    static constexpr char AssetName_MenuCommonHeader_TitleBar[] = "1-1_title_back 1";

    static constexpr char BundleName_BoostIcon[] = "home_boost_icon";
    static constexpr char AssetName_BoostIcon_EquipCost[] = "campaign_equipment_money";
    static constexpr char AssetName_BoostIcon_EquipTime[] = "campaign_equipment_time";
    static constexpr char AssetName_BoostIcon_EquipLvupCost[] = "campaign_equipment_lvup_money";
    static constexpr char AssetName_BoostIcon_Exp[] = "campaign_exp";
    static constexpr char AssetName_BoostIcon_Item[] = "campaign_item";
    static constexpr char AssetName_BoostIcon_Stamina[] = "campaign_stamina";
    static constexpr char AssetName_BoostIcon_CharaExp[] = "campaign_chara_exp";
    static constexpr char AssetName_BoostIcon_CharaLvupCost[] = "campaign_chara_lvup_money";
    static constexpr char AssetName_BoostIcon_CharaEvolutionGold[] = "campaign_chara_evolution_money";
    static constexpr char AssetName_BoostIcon_EquipExp[] = "campaign_equipment_exp";
    static constexpr char AssetName_BoostIcon_EquipRate[] = "campaign_equipment_rate";
    static constexpr char AssetName_BoostIcon_TownPopulation[] = "campaign_town_poplation";
    static constexpr char AssetName_BoostIcon_CollectLoyalty[] = "campaign_collect_loyalty";
    static constexpr char AssetName_BoostIcon_ExpeditionTime[] = "campaign_expedition_time";
    static constexpr char AssetName_BoostIcon_ExpeditionMoney[] = "campaign_expedition_money";

    static constexpr char BundleName_HomeUi[] = "home_ui_image";
    static constexpr char AssetName_HomeUi_BtnBGLeft_L[] = "home_button_arena";
    static constexpr char AssetName_HomeUi_BtnArena[] = "home_button_arena01";
    static constexpr char AssetName_HomeUi_BtnBGLeft_R[] = "home_button_character";
    static constexpr char AssetName_HomeUi_BtnCharacter[] = "home_button_character01";
    static constexpr char AssetName_HomeUi_BtnBGRight_C[] = "home_button_gacha";
    static constexpr char AssetName_HomeUi_BtnGacha[] = "home_button_gacha01";
    static constexpr char AssetName_HomeUi_BtnBGLeft_C[] = "home_button_mission";
    static constexpr char AssetName_HomeUi_BtnMission[] = "home_button_mission01";
    static constexpr char AssetName_HomeUi_BtnBGRight_L[] = "home_button_present";
    static constexpr char AssetName_HomeUi_BtnPresent[] = "home_button_present01";
    static constexpr char AssetName_HomeUi_BtnBGRight_R[] = "home_button_sortie";
    static constexpr char AssetName_HomeUi_BtnQuest[] = "home_button_sortie01";
    static constexpr char AssetName_HomeUi_BtnBlacksmith[] = "home_icon_blacksmith";
    static constexpr char AssetName_HomeUi_BtnExchange[] = "home_icon_exchange";
    static constexpr char AssetName_HomeUi_BtnExpedition[] = "home_button_expedition";
    static constexpr char AssetName_HomeUi_BtnVotePlace[] = "home_button_vote_place";
    static constexpr char AssetName_HomeUi_BtnLoginbonusNormal[] = "home_button_loginbonus02";
    static constexpr char AssetName_HomeUi_BtnLoginbonusLimited[] = "home_button_loginbonus01";
    static constexpr char AssetName_HomeUi_BtnShopLimitedPack[] = "home_button_shop01";
    static constexpr char AssetName_HomeUi_BtnToHomeBg[] = "home_button_to_home_bg";
    static constexpr char AssetName_HomeUi_BtnToHome[] = "home_button_to_home";

    static constexpr char BundleName_MapUnitHud[] = "map_unit_hud";
    static constexpr char AssetName_MapUnitHud_EquipmentDevelop[] = "EquipmentDevelop";
    static constexpr char AssetName_MapUnitHud_EquipmentDevelopFInished[] = "EquipmentDevelopFInished";
    static constexpr char AssetName_MapUnitHud_Gold[] = "gold";
    static constexpr char AssetName_MapUnitHud_Heart[] = "heart";
    static constexpr char AssetName_MapUnitHud_Item[] = "item";
    static constexpr char AssetName_MapUnitHud_Present[] = "Present";
    static constexpr char AssetName_MapUnitHud_Suggestion[] = "suggestion";

    static constexpr char BundleName_QuestTopButton[] = "quest_top_button";
    static constexpr char AssetName_QuestTopButton_CommingSoon[] = "comming_soon";
    static constexpr char AssetName_QuestTopButton_Event[] = "quest_button_event";
    static constexpr char AssetName_QuestTopButton_Expedition[] = "quest_button_expedition";
    static constexpr char AssetName_QuestTopButton_Main[] = "quest_button_main";
    static constexpr char AssetName_QuestTopButton_Time[] = "quest_button_time";
    static constexpr char AssetName_QuestTopButton_Week[] = "quest_button_week";

    static constexpr char BundleName_PvpHeader[] = "pvp_header";
    static constexpr char AssetName_PvpHeader_BtnBack[] = "pvp_button_back";
    static constexpr char AssetName_PvpHeader_BtnReturn[] = "pvp_button_city";
    static constexpr char AssetName_PvpHeader_TitleBar[] = "pvp_title_back";

    // Screens and pictures
    static constexpr char AssetName_TitleBackgroundMotionCanvas[] = "title_background_canvas";
    static constexpr char AssetName_Map[] = "map_{0}";
    static constexpr char AssetName_MapBackground[] = "map_background";
    static constexpr char AssetName_BattleBg[] = "battle_bg_{0}";
    static constexpr char AssetName_BattleEffect[] = "{0}";
    static constexpr char AssetName_CharacterCard[] = "character_card_{0}";
    static constexpr char AssetName_CharacterFull[] = "character_full_{0}";
    static constexpr char AssetName_CharacterHomeIcon[] = "character_home_icon_{0}";
    static constexpr char AssetName_CharacterItemIcon[] = "character_item_icon_{0}";
    static constexpr char AssetName_CharacterSkillName[] = "spname_{0}";
    static constexpr char AssetName_BossSkillName[] = "spname_boss_{0}";
    static constexpr char AssetName_CharacterSkeleton[] = "u{0}";
    static constexpr char AssetName_EventQuestIcon[] = "event_quest_icon_{0}";
    static constexpr char AssetName_QuestBackground[] = "quest_bg_{0}";
    static constexpr char AssetName_QuestLandMark[] = "quest_landmark_{0}";
    static constexpr char AssetName_Facility[] = "{0}";
    static constexpr char AssetName_BaseFacilityIcon[] = "base_{0}";
    static constexpr char AssetName_Banner[] = "{0}";
    static constexpr char AssetName_LoadingTips[] = "{0}";
    static constexpr char AssetName_GachaBanner[] = "{0}";
    static constexpr char AssetName_GachaContents[] = "{0}";
    static constexpr char AssetName_GachaTicketBanner[] = "gacha_ticket_banner_{0}";
    static constexpr char AssetName_GachaTicketContents[] = "gacha_ticket_contents_{0}";

    static constexpr char BundleName_GachaUnitIcon[] = "gacha_unit_icon";
    static constexpr char AssetName_GachaUnitIcon[] = "gui_{0}";

    // Banners and logos
    static constexpr char AssetName_CampaignPrizeBanner[] = "{0}";
    static constexpr char AssetName_CampaignBanner[] = "{0}";
    static constexpr char AssetName_PvpLogo[] = "pvp_logo";
    static constexpr char AssetName_PvpLogo_Round[] = "pvp_logo_round";
    static constexpr char AssetName_PvpLogo_Rank[] = "pvp_logo_rank";
    static constexpr char AssetName_PvpRankType[] = "pvp_rank_type_{0}";
    static constexpr char AssetName_DungeonLogo[] = "maze_logo";

    // Result animations
    static constexpr char AssetName_barrack_character_evolution_motion[] =
        "barrack_character_evolution_motion";
    static constexpr char AssetName_barrack_character_levelup_motion[] = "barrack_character_levelup_motion";
    static constexpr char AssetName_barrack_collective_character_levelup_motion[] =
        "barrack_collective_character_levelup_motion";
    static constexpr char AssetName_barrack_exceed_limitup_motion[] = "barrack_exceed_limitup_motion";
    static constexpr char AssetName_barrack_exskill_unlock_motion[] = "barrack_exskill_unlock_motion";
    static constexpr char AssetName_barrack_learn_new_skill_motion[] = "barrack_learn_new_skill_motion";
    static constexpr char AssetName_barrack_skill_levelup_motion[] = "barrack_skill_levelup_motion";
    static constexpr char AssetName_blacksmith_develop_equipment_motion[] =
        "blacksmith_develop_equipment_motion";
    static constexpr char AssetName_blacksmith_levelup_equipment_motion[] =
        "blacksmith_levelup_equipment_motion";
    static constexpr char AssetName_home_building_levelup_motion[] = "home_building_levelup_motion";
    static constexpr char AssetName_home_equipment_recipe_suggest_motion[] =
        "home_equipment_recipe_suggest_motion";
    static constexpr char AssetName_home_leader_levelup_motion[] = "home_leader_levelup_motion";
    static constexpr char AssetName_home_new_facility_motion[] = "home_new_facility_motion";
    static constexpr char AssetName_home_peaple_growth_motion[] = "home_peaple_growth_motion";
    static constexpr char AssetName_home_proposal_skill_levelup_motion[] =
        "home_proposal_skill_levelup_motion";
    static constexpr char AssetName_home_map_extension_motion[] = "home_map_extension_motion";
    static constexpr char AssetName_player_levelup[] = "player_levelup";

    // Landing pages
    static constexpr char AssetName_landing_million[] = "landing_million";
    static constexpr char AssetName_landing_newyear_2019[] = "landing_newyear_2019";
    static constexpr char AssetName_landing_valentine[] = "landing_valentine";

    // Character voices
    static constexpr char AssetName_Character_Voice[] = "voice_asset_{0}";
    static constexpr char BundleName_Character_Voice[] = "voice_{0}";

    static constexpr char AssetName_Raid_Logo[] = "raid_logo";
    static constexpr char AssetName_BattlePassBanner[] = "battle_pass_banner_{0}";
};

} // namespace Gui
