#pragma once

namespace Gui::MessageConstants {

inline constexpr char BattleResultSkillMessage[] = "スキルレベルが上がりました";
inline constexpr char LateBattleMessage[] = "前回の戦闘の結果を\n反映しました";
inline constexpr char BattleRetireMessage[] = "撤退すると戦闘中に得た報酬は獲得できず、\n"
                                              "戦闘で消費したスタミナは回復しません。\n"
                                              "よろしいですか？";
inline constexpr char BattlePVPRetireMessage[] = "撤退すると戦闘中に得た報酬は獲得できず、\n"
                                                 "戦闘で消費したBPは回復しません。\n"
                                                 "よろしいですか？";
inline constexpr char BattleDungeonRetireMessage[] = "撤退すると戦闘中に得た報酬は獲得できません。\n"
                                                     "よろしいですか？";
inline constexpr char BattleDungeonDisableRetireMessage[] = "{0}秒経過後\n"
                                                            "撤退することができます\n"
                                                            "※撤退してもHPなどは引き継がれます";
inline constexpr char BattleExpiredMessage[] = "対象のボスは開催期間が終了しました";
inline constexpr char BattleSessionDataMessage[] = "セッションエラーが発生しました";
inline constexpr char BattleRaidRetireMessage[] = "撤退するとダメージ報酬は獲得できず、\n"
                                                  "戦闘で与えたダメージは加算されません。\n"
                                                  "よろしいですか？";
inline constexpr char BossBattleRetireMessage[] = "撤退すると戦闘中に得た報酬は獲得できず、\n"
                                                  "戦闘で与えたダメージは加算されません。\n"
                                                  "また、消費されたチケットも戻りません。\n"
                                                  "撤退しますか？";

} // namespace Gui::MessageConstants
