#pragma once

namespace Gui::MessageConstants {

inline constexpr char ExpeditionWorldMapTitle[] = "探索";
inline constexpr char ExpeditionRunningTitle[] = "<color=orange>{0}</color>";
inline constexpr char ExpeditionRemainderTimeSec[] = "<color=orange>{0}秒</color>";
inline constexpr char ExpeditionRemainderTimeMinSec[] = "<color=orange>{0}分{1}秒</color>";
inline constexpr char ExpeditionFinished[] = "<color=#10E2FF>探索終了</color>";
inline constexpr char ExpeditionLandmarkUnlockConditionMessage[] = "{0}({1})クリアで解放";
inline constexpr char ExpeditionStartDescription[] = "探索を開始しますか？";
inline constexpr char ExpeditionReturnCountDown[] = "帰還まで{0}分{1}秒";
inline constexpr char ExpeditionStopPopupMessage[] = "探索を中止すると報酬は獲得できず、\n"
                                                     "消費した銀貨は返却されません。\n"
                                                     "よろしいですか？";
inline constexpr char ExpeditionImmediateCompleteGems[] = "{0}個";
inline constexpr char ExpeditionImmediateComplete[] = "蒼輝晶を{0}個消費して\n"
                                                      "すぐに探索を完了できます\n"
                                                      "\n"
                                                      "<size=32>所持蒼輝晶：{1}個</size>{2}";
inline constexpr char ExpeditionNeedTimeText[] = "所要時間：{0}分";
inline constexpr char ExpeditionCampaignNeedTimeText[] =
    "所要時間：<size=24>{0}分</size> → <color=#FFD400>{1}分</color>";
inline constexpr char ExpeditionCostGoldText[] = "消費銀貨：{0}";
inline constexpr char ExpeditionCampaignCostGoldText[] =
    "消費銀貨：<size=24>{0}</size> → <color=#FFD400>{1}</color>";
inline constexpr char ExpeditionUserGoldText[] = "所持銀貨：{0}";
inline constexpr char ExpeditionCostCheckBuy[] = "所持している蒼輝晶が足りません\n"
                                                 "ショップで購入しますか？";
inline constexpr char ExpeditionCharacterLevel[] = "Lv   {0}";
inline constexpr char ExpeditionCharacterLevelUp[] = "Lv   {0} → <color=#00FF00>{1}</color>";
inline constexpr char ExpeditionCollectEndPopupMessage[] = "「探索終了」となっている\n"
                                                           "探索結果をまとめて受け取ります\n"
                                                           "よろしいですか？\n"
                                                           "\n"
                                                           "※探索結果報酬はプレゼントボックスに送られます\n"
                                                           "※一部演出が省略される場合があります";
inline constexpr char Expedition_TransactionReduceName[] = "探索時間短縮";
inline constexpr char Expedition_TransactionReduceTimeDescription[] = "[{0}]の探索をすぐに完了します\n"
                                                                      "※蒼輝晶1個あたり{1}秒短縮されます";

} // namespace Gui::MessageConstants
