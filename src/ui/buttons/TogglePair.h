#pragma once

#include "engine/widgets/Toggle.h"

#include <functional>

namespace Gui {

// Two toggles that act as one switch: one is on while the other is off.
class TogglePair : public Engine::Component {
    COMPONENT(TogglePair)
public:
    bool IsOn() const { return m_onToggle->IsOn(); }
    void SetIsOn(bool value);

    // Reports changes of the "on" toggle only.
    void AddListener(Engine::Ref<Engine::Object> owner, std::function<void(bool)> onValueChanged) {
        m_onToggle->Changed.Add(owner, std::move(onValueChanged));
    }
    void RemoveAllListeners() { m_onToggle->Changed.RemoveAll(); }

private:
    Engine::Ref<Engine::Toggle> m_onToggle, m_offToggle;
};

} // namespace Gui
