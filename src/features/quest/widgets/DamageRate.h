#pragma once

#include <cstdint>

namespace Engine {
class Label;
}

namespace Gui::Quest {

// How much harder than usual something hits a boss, in hundredths (the part quest/DamageRate).
void ShowDamageRate(Engine::Label& label, int32_t rate);

} // namespace Gui::Quest
