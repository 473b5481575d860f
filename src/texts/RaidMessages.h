#pragma once

// Raids, alone and in teams.
namespace Gui::MessageConstants {

inline constexpr char RaidBossAlreadyDefeated[] = "対象のボスは討伐されました";
inline constexpr char RaidBossNotActive[] = "対象のボスは開催期間が終了しました";
inline constexpr char RaidBossInvalidFlow[] = "エラーが発生しました\n"
                                              "画面を再読み込みします";
inline constexpr char RaidAggregating[] = "現在集計中のため\n"
                                          "出撃できません";
inline constexpr char RaidStatusInBattle[] = "戦闘時間:残り";
inline constexpr char RaidStatusWaiting[] = "解放まで:残り";
inline constexpr char RaidTermFormat[] = "開催期間 {0}";
inline constexpr char RaidRecoveredCPFormat[] = "CPを回復しました\n"
                                                "{0} → {1}";
inline constexpr char RaidCPRecoverRemain[] = "回復まで {0}";
inline constexpr char RaidCPRecoverItemNum[] = "所持：{0}";
inline constexpr char RaidCPRecoverBeforeAfter[] = "所持：{0} → {1}";
inline constexpr char RaidBossCount[] = "{0} {1}戦目";
inline constexpr char RaidTotalDamagePt[] = "累計 {0}Pt";
inline constexpr char RaidDamagePtFrom[] = "{0}ダメージPt〜";
inline constexpr char RaidDamageFrom[] = "{0}ダメージ〜";
inline constexpr char RaidDamageFromTo[] = "{0}ダメージ\n"
                                           "〜{1}ダメージ";
inline constexpr char RaidGemShortage[] = "不足数: {0}";
inline constexpr char RaidCPRecoverConfirm[] = "蒼輝晶を消費して\n"
                                               "CPを回復しますか？";
inline constexpr char RaidCPBeforeAfter[] = "CP {0} → {1}";
inline constexpr char RaidTotalRanking[] = "累計ランキング";
inline constexpr char RaidOpenCondition[] = "{0}クリアで解放";
inline constexpr char RaidFinishedEntry[] = "{0}に参加しました";
inline constexpr char RaidConfirmEntry[] = "{0}に参加しますか？";
inline constexpr char RaidChangeEntry[] = "エントリーした拠点を変更しますか？";
inline constexpr char RaidEntry[] = "拠点参加";
inline constexpr char RaidAutoEntry[] = "エントリー期間が終了したため\n"
                                        "自動で拠点に参加しました";
inline constexpr char RaidEntryToDate[] = "エントリー締切\n"
                                          "{0}";
inline constexpr char RaidEntryExpired[] = "エントリー期間が終了しました";
inline constexpr char RaidEntryOutOfTerm[] = "エントリー期間外";
inline constexpr char RaidEventEnd[] = "開催終了";
inline constexpr char RaidEntryTitle[] = "\n"
                                         "拠点参加: {0}";
inline constexpr char RaidAutoEntryTitle[] = "\n"
                                             "拠点参加: 自動";
inline constexpr char RaidNoneEntryTitle[] = "\n"
                                             "拠点参加: なし";
inline constexpr char RaidEventTerm[] = "開催期間\n"
                                        "〜{0}まで";
inline constexpr char RaidGuideEntry[] = "拠点を選んで参加しよう";
inline constexpr char RaidGuideEntered[] = "締切までは拠点を変えられます";
inline constexpr char RaidBossWaiting[] = "出現まで: ";
inline constexpr char RaidBossAppeared[] = "出現中: ";
inline constexpr char RaidGroupExpiredResultState[] = "今回の開催は終了しました";
inline constexpr char Raid_TransactionRecoveryCPName[] = "CP1回復 x{0}";
inline constexpr char Raid_TransactionRecoveryCPDescription[] =
    "災凶戦BOSSに挑戦可能なCPを購入個数分回復します。また、CPは購入完了時に直接反映されます。";

} // namespace Gui::MessageConstants
