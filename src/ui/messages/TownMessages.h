#pragma once

// The town and its gold.
namespace Gui::MessageConstants {

inline constexpr char CollectGoldStockRemainTimeFormat[] = "{0:0}:{1:00}";

} // namespace Gui::MessageConstants
