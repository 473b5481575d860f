#pragma once

// The barrack: lists, growth, decks and dismissal of characters.
namespace Gui::MessageConstants {

inline constexpr char CharacterHeader_Skill[] = "スキル";
inline constexpr char CharacterHeader_Deck[] = "部隊編成";
inline constexpr char CharacterHeader_DeckSelect[] = "部隊選択";
inline constexpr char CharacterHeader_SingleLvUp[] = "鍛錬";
inline constexpr char CharacterHeader_Evolution[] = "昇級/覚醒";
inline constexpr char CharacterHeader_MultyLvUp[] = "一括鍛錬";
inline constexpr char CharacterHeader_Sell[] = "契約解除";
inline constexpr char CharacterHeader_UseItem[] = "アイテム使用";
inline constexpr char CharacterAmount[] = "所持数：{0} / {1}";
inline constexpr char CostGoldLabel[] = "必要銀貨：{0}";
inline constexpr char CostGoldCampaignLabel[] = "必要銀貨：<size=24>{0}</size> → <color=#FFD400>{1}</color>";
inline constexpr char MineGoldLabel[] = "所持銀貨：{0}";
inline constexpr char CharacterHeaderList[] = "キャラ一覧";
inline constexpr char CharacterLabel_Evolution[] = "昇級";
inline constexpr char CharacterLabel_Awakening[] = "覚醒";
inline constexpr char ArtsMasteredText[] = "習得済み";
inline constexpr char NeedEquipmentProposalText[] = "必要な限界突破数（設計図）: {0}<size=24>/{1}</size>";
inline constexpr char FacilitySuggestText[] = "{0}の提案";
inline constexpr char EquipmentSuggestText[] = "{0}の設計図";
inline constexpr char CheckCharacterDetail[] = "キャラを選択すると\n"
                                               "簡易詳細が見られます";
inline constexpr char CharacterMaxLevelMessage[] = "これ以上鍛錬はできません";
inline constexpr char CharacterSingleLevelupMessage[] = "キャラの鍛錬をおこないます\n"
                                                        "よろしいですか？";
inline constexpr char NotEnoughGoldMessage[] = "銀貨が足りません";
inline constexpr char SelectLevelupCharacterAlertMessage[] = "鍛錬するキャラを選択してください";
inline constexpr char CharacterMaxEvolutionMessage[] = "これ以上昇級できません";
inline constexpr char CharacterMaxLoyaltyMessage[] = "これ以上忠誠度を\n"
                                                     "上げることはできません";
inline constexpr char CharacterMaxExceedLimitCountMessage[] = "限界突破アイテムは1回につき\n"
                                                              "1つまで使用可能です";
inline constexpr char CharacterNoMoreExceedLimitMessage[] = "これ以上限界突破はできません";
inline constexpr char CharacterCantEvolutItem[] = "昇級に必要な素材がたりません";
inline constexpr char CharacterEvolutionConfirmMessage[] = "このキャラを{0}させます\n"
                                                           "よろしいですか？";
inline constexpr char MultyLevelupResultMessage[] = "キャラ{0}体を最大レベルまで\n"
                                                    "鍛錬しました";
inline constexpr char MultyLevelupMessage[] = "選択中の{0}体を\n"
                                              "最大レベルまで鍛錬します";
inline constexpr char MultyLevelupYesNoMessage[] = "選択中のキャラの一括鍛錬を行います\n"
                                                   "よろしいですか？";
inline constexpr char DeckMemberNoSelectedAlertMessage[] = "部隊には１体以上キャラを\n"
                                                           "設定する必要があります";
inline constexpr char DeckSettingMessage[] = "設定されているキャラを\n"
                                             "部隊に編成しました";
inline constexpr char RareCharaSellConfirmMessage[] = "選択された中に\n"
                                                      "★4以上のキャラが含まれていますが\n"
                                                      "よろしいですか？";
inline constexpr char TotalSellGold[] = "契約解除額：<color=green>+{0}</color>";
inline constexpr char CharaSellConfirmMessage[] = "選択したキャラを契約解除します\n"
                                                  "よろしいですか？\n"
                                                  "<color=red>※装着されている装備は外れます</color>\n"
                                                  "\n"
                                                  "契約解除額：<color=#00FF00>+{0}</color>";
inline constexpr char CharaSellFinishMessage[] = "選択したキャラを契約解除しました\n"
                                                 "\n"
                                                 "契約解除額：<color=#00FF00>+{0}</color>\n"
                                                 "<color=#00FF00>所持銀貨：{1}</color>";
inline constexpr char DeckMember[] = "部隊";
inline constexpr char Leader[] = "総大将";
inline constexpr char UpLoyaltyMessage[] = "キャラの忠誠度アップを行います\n"
                                           "よろしいですか？";
inline constexpr char OverLimitMessage[] = "キャラの限界突破を行います\n"
                                           "よろしいですか？\n"
                                           "※アイテムを使用した限界突破の\n"
                                           "場合、魔法品は入手できません。";
inline constexpr char OverLimitSuccessMessage[] = "限界突破に成功しました";
inline constexpr char OverLimitFailureMessage[] = "限界突破に失敗しました";
inline constexpr char Sort_RegisterDate[] = "入手";
inline constexpr char Sort_Level[] = "レベル";
inline constexpr char Sort_Rarity[] = "レア度";
inline constexpr char Sort_HP[] = "HP";
inline constexpr char Sort_Attack[] = "攻撃力";
inline constexpr char Sort_Deffence[] = "防御力";
inline constexpr char Sort_Total[] = "総合力";
inline constexpr char Sort_Quality[] = "アーツ";
inline constexpr char Sort_Loyalty[] = "忠誠度";
inline constexpr char Sort_Limit[] = "限界突破";

} // namespace Gui::MessageConstants
