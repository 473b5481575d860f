#pragma once

// Scouting characters.
namespace Gui::MessageConstants {

inline constexpr char Gacha_Header[] = "スカウト";
inline constexpr char Gacha_HeaderResult[] = "スカウト結果";
inline constexpr char Gacha_Pt[] = "Pt";
inline constexpr char Gacha_Ticket[] = "枚";
inline constexpr char Gacha_Gem[] = "個";
inline constexpr char Gacha_Kai[] = "{0}回";
inline constexpr char Gacha_Ren[] = "{0}連";
inline constexpr char Gacha_None[] = "現在開催中のスカウトはありません\n"
                                     "町に戻ります";
inline constexpr char Gacha_ConfirmPlayMessage[] = "{0}を{1}{2}消費して\n"
                                                   "{3}スカウトします。よろしいですか？\n"
                                                   "\n"
                                                   "所持{4}：{5} → {6}{7}";
inline constexpr char Gacha_CostCheckError[] = "{0}が足りません";
inline constexpr char Gacha_CostCheckBuy[] = "所持している蒼輝晶が足りません\n"
                                             "ショップで購入しますか？";
inline constexpr char Gacha_NewLine[] = "\n";
inline constexpr char Gacha_Period[] = "[開催期間]\n"
                                       "{0} 〜 {1}";
inline constexpr char Gacha_PaidNum[] = "（含 有償：{0}";
inline constexpr char Gacha_LineupRate[] = "{0}%";
inline constexpr char Gacha_Step[] = "ステップ{0} ";
inline constexpr char Gacha_PresentRestCount[] = "あと<color=#FF8000><size=24>{0}</size></color>回で";
inline constexpr char Gacha_LimitedGachaPeriodError[] = "スカウトの有効期限が終了しています。";
inline constexpr char Gacha_PresentReceivableLimitError[] = "プレゼントボックスの所持数が\n"
                                                            "最大数に達してます\n"
                                                            "プレゼントをお受け取りください";
inline constexpr char Gacha_LineupTitle[] = "{0} ラインナップ";
inline constexpr char Gacha_LineupContentCharacterTitle[] = "出現キャラ一覧";
inline constexpr char Gacha_LineupContentCharacterAndOtherItemTitle[] = "出現ラインナップ一覧";
inline constexpr char LimitedGachaLoadFailure[] = "時間取得に失敗しました";
inline constexpr char LimitedGachaTime[] = "残り：{0}";
inline constexpr char LimitedGachaTimeEnd[] = "終了しました";
inline constexpr char CmGachaConfirmMessage[] = "動画を視聴して{0}を{1}回します";
inline constexpr char Gacha_PlayDescription[] = "[{0}]の{1}スカウトを行います";
inline constexpr char Gacha_PlayLimitCountMessage[] = "※このスカウトは{0}回まで購入可能です";
inline constexpr char Gacha_PlayDescriptionProvideMessage[] =
    "※スカウトを購入する前にスカウトの「提供割合」や「スカウトに関する注意事項」「お知らせ」を確認してから購"
    "入するようにしてください";

} // namespace Gui::MessageConstants
