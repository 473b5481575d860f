#pragma once

// Login bonuses.
namespace Gui::MessageConstants {

inline constexpr char LoginMMDD[] = "MM月dd日";

} // namespace Gui::MessageConstants
