#pragma once

// Quests, their decks, and clearing them by ticket.
namespace Gui::MessageConstants {

inline constexpr char NotEnoughStamina[] = "戦闘に出撃するためのスタミナが足りません";
inline constexpr char NotEnoughSrotieItem[] = "戦闘に出撃するためのチケットが足りません";
inline constexpr char CanNotPlayMoreAtToday[] = "このクエストは１日{0}回までプレー可能です";
inline constexpr char OverCharacterLimitCount[] = "キャラ所持枠が最大数に達しています\n"
                                                  "所持枠の空きを作るか\n"
                                                  "所持枠を拡張してください";
inline constexpr char OverEquipmentLimitCount[] = "装備所持枠が最大数に達しています\n"
                                                  "所持枠の空きを作るか\n"
                                                  "所持枠を拡張してください";
inline constexpr char QuestSelect[] = "クエストを選択してください";
inline constexpr char QuestStamina[] = "消費スタミナ：<color=orange>{0}</color>";
inline constexpr char QuestStaminaForCampaign[] = "消費スタミナ：<color=orange>{0}</color> キャンペーン：{1}";
inline constexpr char QuestCategoryDaily[] = "曜日クエスト";
inline constexpr char QuestCategoryTimeLimit[] = "時間限定クエスト";
inline constexpr char QuestCategoryEvent[] = "イベントクエスト";
inline constexpr char QuestNeedTicket[] = "<color=orange> [チケット専用]</color>";
inline constexpr char QuestTimeLimitRest[] = "残り：{0}";
inline constexpr char QuestTitle[] = "クエスト";
inline constexpr char QuestTitleDaily[] = "曜日エリア ({0})";
inline constexpr char QuestTitleTimeLimit[] = "時間限定エリア";
inline constexpr char QuestTitleEvent[] = "イベントエリア";
inline constexpr char QuestTutorialGuard[] = "早く先に進もう！";
inline constexpr char QuestDifficulty[] = "難易度：<color=#FFFF00>{0}</color>";
inline constexpr char CompleteDeckApplyConfirm[] = "{0}に編成しているキャラを\n"
                                                   "編成に反映します\n"
                                                   "よろしいですか？";
inline constexpr char CompleteDeckApplyFinished[] = "{0}に編成しているキャラを\n"
                                                    "編成に反映しました";
inline constexpr char QuestRemainderCount[] = "本日の戦闘可能回数\n"
                                              "{0} / {1}";
inline constexpr char Event_Quest_Period[] = "{0}まで";
inline constexpr char BossBattleGetMyRankingNG[] = "個人ランキング表示は、\n"
                                                   "クエストをクリアすることで\n"
                                                   "ランキング表示されます。";
inline constexpr char BossBattleRankingWinCount[] = "{0}回";
inline constexpr char QuestFieldTypeNone[] = "なし";
inline constexpr char QuestFieldTypeGround[] = "地上";
inline constexpr char QuestFieldTypeSky[] = "空中";
inline constexpr char QuestAfterFirstSteps[] = "町の案内が終わると\nクエストに行けます";
inline constexpr char BossEventNotEnoughCharacterCount[] = "所持キャラクター数が10体未満のため\n"
                                                           "イベントに参加できません";
inline constexpr char CanNotCleanOutQuest[] = "このクエストは本日これ以上連戦券を使用できません";
inline constexpr char CanUseCleanOutTicketToQuest[] = "このクエストは本日後{0}回連戦券を使用可能です";
inline constexpr char NotEnoughRemainderCleanOutTicket[] = "所持している連戦券が足りません";
inline constexpr char CleanOutItemPossession[] = "{0} → {1}";
inline constexpr char OverPlayCount[] = "本日の戦闘可能回数以上は\n"
                                        "連戦券を使用できません";
inline constexpr char NoLimitSkip[] = "{0} / {1}";
inline constexpr char NoLimitAvailableCount[] = "なし";
inline constexpr char LimitAvailableCount[] = "あと{0}回";
inline constexpr char SkipRound[] = "{0}戦目";
inline constexpr char BossEventDeckName[] = "第{0}部隊";
inline constexpr char MultiDeckMemberNoSelectedAlertMessage[] = "各部隊５体ずつキャラを\n"
                                                                "設定する必要があります";

} // namespace Gui::MessageConstants
