#pragma once

// The town's gold.
namespace Gui::MessageConstants {

inline constexpr char CollectGoldStockUnAvailableMessage[] = "現在貯蔵できません";
inline constexpr char CollectGoldStockMaxMessage[] = "これ以上成果は増えません";
inline constexpr char CollectGoldStockRemainTimeFormat[] = "{0:0}:{1:00}";
inline constexpr char CollectGoldNextProduceMessage[] = "次回成果達成まで {0}";
inline constexpr char CollectGoldStockMaxShortMessage[] = "貯蔵最大";
inline constexpr char CollectGoldAvailableShortMessage[] = "受取可能";
inline constexpr char CollectGoldProduceShortMessage[] = "あと {0}";
inline constexpr char CollectGoldResultConfirmTitle[] = "銀貨受け取り結果";
inline constexpr char CollectGoldResultConfirmMessage[] = "獲得合計 {0}枚\n"
                                                          "成果達成およびボーナス分の\n"
                                                          "銀貨受け取りが完了しました";

} // namespace Gui::MessageConstants
