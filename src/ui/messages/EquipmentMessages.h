#pragma once

// Equipment and the blacksmith.
namespace Gui::MessageConstants {

inline constexpr char EquipmentDevLimitTime[] = "M月d日 H時mm分まで";

} // namespace Gui::MessageConstants
