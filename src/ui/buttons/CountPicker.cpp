#include "ui/buttons/CountPicker.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/PressButtonUtility.h"

namespace Gui {

COMPONENT_TYPE(CountPicker, Core::BaseBehaviour, FIELD("minus", m_minus), FIELD("plus", m_plus),
               FIELD("label", m_label), OPTIONAL_FIELD("format", m_format));

namespace {

// Holding a button down takes larger and larger steps.
int StepsAfter(int repeats) {
    if (repeats < 5) return 1;
    return repeats < 10 ? 5 : 10;
}

} // namespace

// The buttons lose their actions when hidden, so they are set again each time this is enabled.
void CountPicker::OnUpdate() {
    if (m_isWired) return;
    m_isWired = true;
    Wire(m_minus, /*direction=*/-1);
    Wire(m_plus, /*direction=*/1);
}

void CountPicker::Wire(Engine::Ref<Engine::Button> button, int32_t direction) {
    const Engine::Ref<PressButtonUtility> press = button->Host().GetComponent<PressButtonUtility>();
    press->SetButtonAction([this, button, press, direction] {
        if (!button->Reacts() || !EventSystemUtils::Instance()->IsActiveEventSystem()) return;
        const int steps = StepsAfter(press->Repeats());
        const int32_t before = m_count;
        // At the limit, Step disables the button.
        for (int done = 0; done < steps && button->Reacts(); ++done) Step(direction);
        if (m_count != before || m_hasRefusalSound)
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    });
}

void CountPicker::SetRange(int32_t min, int32_t max) {
    m_min = min;
    m_max = max;
    SetCount(min);
}

void CountPicker::SetCount(int32_t count) {
    m_count = std::clamp(count, m_min, std::max(m_min, m_max));
    m_isRefused = false;
    Show();
}

void CountPicker::SetFormat(std::string format) {
    m_format = std::move(format);
    Show();
}

void CountPicker::DisablePlus() {
    m_isRefused = true;
    Show();
}

void CountPicker::Step(int32_t by) {
    m_isRefused = by > 0 && m_allows && !m_allows(m_count + by);
    if (m_isRefused) return Show();
    m_count += by;
    Show();
    Changed.Fire(m_count);
}

void CountPicker::Show() {
    m_label->SetText(Engine::Format(m_format, m_count, m_max));
    m_minus->SetInteractable(m_count > m_min);
    m_plus->SetInteractable(m_count < m_max && !m_isRefused);
}

} // namespace Gui
