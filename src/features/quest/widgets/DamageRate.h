#pragma once

#include <cstdint>

namespace Engine {
class Label;
}

namespace Gui::Quest {

// Shows how much more damage than usual something does to a boss, in percent (the part quest/DamageRate).
void ShowDamageRate(Engine::Label& label, int32_t rate);

} // namespace Gui::Quest
