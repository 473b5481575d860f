#include "engine/widgets/Toggle.h"

#include "engine/stage/SceneObject.h"

namespace Engine {

COMPONENT_TYPE(ToggleGroup, Component, FIELD("allowsNone", m_allowsNone));
COMPONENT_TYPE(Toggle, Selectable, FIELD("on", m_isOn), OPTIONAL_FIELD("group", m_group),
               OPTIONAL_FIELD("mark", m_mark), FIELD("changes", m_changes));

Ref<Toggle> ToggleGroup::Chosen() const {
    for (const Ref<Toggle>& toggle : m_toggles)
        if (toggle && toggle->IsOn()) return toggle;
    return {};
}

void Toggle::OnCreated() {
    SetGroup(m_group); // which doesn't know this toggle yet
    if (m_mark) m_mark->SetActive(m_isOn);
}

void Toggle::SetGroup(Ref<ToggleGroup> group) {
    if (m_group) std::erase(m_group->m_toggles, Ref<Toggle>(this));
    m_group = group;
    if (group) group->m_toggles.emplace_back(this);
}

void Toggle::SetOn(bool on) {
    if (m_isOn == on) return;
    if (m_group) {
        if (!on && !m_group->m_allowsNone) return; // one must stay on
        const Ref<Toggle> chosen = m_group->Chosen();
        if (on && chosen) chosen->Change(false);
    }
    Change(on);
}

void Toggle::Change(bool on) {
    m_isOn = on;
    if (m_mark) m_mark->SetActive(on);
    const Ref<Toggle> self(this); // a bound call may destroy it
    PerformAll(m_changes);
    if (self) Changed.Fire(on);
}

} // namespace Engine
