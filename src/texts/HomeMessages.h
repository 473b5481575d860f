#pragma once

// The home screen and the panels of its buildings.
namespace Gui::MessageConstants {

inline constexpr char HomeInfoPanelButton_Info[] = "情報";
inline constexpr char HomeInfoPanelButton_CharacterEvolution[] = "昇級/覚醒";
inline constexpr char HomeInfoPanelButton_CharacterLevelup[] = "鍛錬";
inline constexpr char HomeInfoPanelButton_Blacksmith[] = "鍛冶屋";
inline constexpr char HomeInfoPanelButton_TraningEquipment[] = "装備鍛錬";
inline constexpr char HomeInfoPanelButton_Arena[] = "武闘会";
inline constexpr char HomeInfoPanelButton_Quest[] = "クエスト";
inline constexpr char HomeInfoPanelButton_SuggestCharacter[] = "提案キャラ";
inline constexpr char HomeFriendBless[] = "祝福";
inline constexpr char HomeExp[] = "あと{0}";
inline constexpr char HomeExpBoost[] = "経験値ブースト";
inline constexpr char HomeFacilityLevel_Label[] = "Lv {0}(最大Lv {1})";
inline constexpr char HomeFacilityEffectTrainingCenter[] = "所持銀貨";
inline constexpr char HomeFacilityEffectBlacksmith[] = "製造数";
inline constexpr char HomeFacilityEffectArena[] = "所持メダル";
inline constexpr char HomeFacilityEffectArenaValue[] = "{0}枚";
inline constexpr char HomeFacilityEffectArena2[] = "戦績";
inline constexpr char HomeFacilityEffectArenaValue2[] = "{0}勝{1}負";
inline constexpr char HomeFacilityEffectProduceGold[] = "成果(1時間)";
inline constexpr char HomeFacilityEffectProduceGold2[] = "貯蔵量";
inline constexpr char HomePeopleTotalAmount[] = "住民 {0}人";
inline constexpr char HomeSuggestFacilityBuild[] = "<color=yellow>{0}</color>を建設しました";
inline constexpr char HomeSuggestFacilityLevelup[] = "<color=yellow>{0}</color>を改築しました";
inline constexpr char HomeSuggestFacilityExp[] = "<color=yellow>{0}</color>の経験値を\n"
                                                 "{1}獲得しました";
inline constexpr char HomeNoneBlackSmith[] = "鍛冶屋が建設されていません";

} // namespace Gui::MessageConstants
