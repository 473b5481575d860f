#pragma once

// The arena.
namespace Gui::MessageConstants {

inline constexpr char PvpTopTitle[] = "武闘会";
inline constexpr char PvpRewardTitle[] = "報酬";
inline constexpr char PvpRewardNote[] = "報酬はプレゼントボックスに届きます";
inline constexpr char PvpAchieveRewardNote[] = "はじめて到達したときに、一度だけ届きます";
inline constexpr char PvpRankingTitle[] = "ランキング";
inline constexpr char PvpTrendTitle[] = "トレンド";
inline constexpr char PvpDeck[] = "武闘会用デッキ";
inline constexpr char PvpPeriod[] = "開催期間\n"
                                    "{0}";
inline constexpr char PvpPeriodResult[] = "結果表示中\n"
                                          "{0}";
inline constexpr char PvpRankSingle[] = "{0}位";
inline constexpr char PvpRankRange[] = "{0}位\n"
                                       "〜{1}位";
inline constexpr char PvpRankRangeBottom[] = "{0}位〜";
inline constexpr char PvpBattlePointFormat[] = "{0}Pt";
inline constexpr char PvpRemain[] = "回復まで {0}";
inline constexpr char PvpWins[] = "{0}勝";
inline constexpr char PvpMostWinsInARow[] = "最高連勝 {0}勝";
inline constexpr char PvpGetMyRankingNG[] = "まだ大会に参加していないため\n"
                                            "ランキングが取得できません";
inline constexpr char PvpDeckSelectFailed[] = "部隊反映されているキャラが存在します。\n"
                                              "別部隊を選択ください。";
inline constexpr char PvpNotEnoughCharacterCount[] = "所持キャラクター数が15体未満のため\n"
                                                     "武闘会ROUND戦に参加できません";
inline constexpr char PvpRoundBattleDeckTitle[] = "Round {0} 編成";
inline constexpr char PvpItemNum[] = "x{0}";
inline constexpr char PvpItemNum10k[] = "x{0}万";
inline constexpr char PvpAggregateMessage[] = "現在集計中です\n"
                                              "集計完了は\n"
                                              "H時mm分頃を\n"
                                              "予定しております";
inline constexpr char PvpRefreshTime[] = "更新日時 yyyy/MM/dd HH:mm:ss";
inline constexpr char PvpRefreshTimeFinished[] = "最終結果";
inline constexpr char NoneArenaMessage[] = "闘技場が建設されていません\n"
                                           "メインクエストを進めることで\n"
                                           "闘技場が建設されます";
inline constexpr char PvpEnemyDeck[] = "今回の対戦相手デッキ";
inline constexpr char PvpCompleteDeckApplyConfirm[] = "{0}に編成しているキャラを\n"
                                                      "武闘会の編成に反映します\n"
                                                      "よろしいですか？";
inline constexpr char PvpCompleteDeckApplyFinished[] = "{0}に編成しているキャラを\n"
                                                       "武闘会の編成に反映しました";
inline constexpr char PvpButtonCompleteDeckApply[] = "部隊反映";
inline constexpr char PvpButtonUpdateDeck[] = "部隊更新";
inline constexpr char PvpNormalBattleRankingLabel[] = "獲得Pt";
inline constexpr char PvpRankBattleRankingShortLabel[] = "Pt";
inline constexpr char PvpRankBattleRankingLabel[] = "獲得Pt";
inline constexpr char PvpNotEntry[] = "未参加";
inline constexpr char PvpRankingRewardDefaultLabel[] = "最終順位";
inline constexpr char PvpRankingRewardRankLabel[] = "最終RANK";
inline constexpr char PvpRankingRewardWarningDefaultLabel[] =
    "<color=yellow>※ランキング報酬は順次配布いたします</color>\n"
    "※プレゼントボックスよりご確認ください";
inline constexpr char PvpRankingRewardWarningRankLabel[] =
    "<color=yellow>※RANK報酬は順次配布いたします</color>\n"
    "※プレゼントボックスよりご確認ください";
inline constexpr char PvpRoundBattleNotEnoughDeckMember[] = "各部隊5体\n"
                                                            "編成して\n"
                                                            "戦闘しよう";

} // namespace Gui::MessageConstants
