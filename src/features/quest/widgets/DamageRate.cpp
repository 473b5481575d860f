#include "features/quest/widgets/DamageRate.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"

namespace Gui::Quest {

void ShowDamageRate(Engine::Label& label, int32_t rate) {
    constexpr Engine::Colour equal{0, 0.4f, 1, 1}, greater{0.13f, 1, 0, 1}, less{1, 0.35f, 0.18f, 1};
    constexpr Engine::Colour pale{1, 0.96f, 0.9f, 1}, dark{0.17f, 0.11f, 0.16f, 1};
    const Engine::Colour& unequal = rate > 0 ? greater : less;
    label.SetColour(rate == 0 ? equal : unequal);
    label.SetOutline(rate > 0 ? dark : pale);
    label.SetText(Engine::Format(rate > 0 ? "+{0}%" : "{0}%", rate));
}

} // namespace Gui::Quest
