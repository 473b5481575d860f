#pragma once

// The arena.
namespace Gui::MessageConstants {

inline constexpr char PvpRankingTitle[] = "ランキング";
inline constexpr char PvpTrendTitle[] = "トレンド";
inline constexpr char PvpBattlePointFormat[] = "{0}Pt";
inline constexpr char PvpDeckSelectFailed[] = "部隊反映されているキャラが存在します。\n"
                                              "別部隊を選択ください。";
inline constexpr char PvpItemNum[] = "x{0}";
inline constexpr char PvpItemNum10k[] = "x{0}万";
inline constexpr char PvpAggregateMessage[] = "現在集計中です\n"
                                              "集計完了は\n"
                                              "H時mm分頃を\n"
                                              "予定しております";
inline constexpr char PvpRefreshTime[] = "更新日時 yyyy/MM/dd HH:mm:ss";
inline constexpr char PvpRoundBattleNotEnoughDeckMember[] = "各部隊5体\n"
                                                            "編成して\n"
                                                            "戦闘しよう";

} // namespace Gui::MessageConstants
