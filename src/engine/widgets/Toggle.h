#pragma once

#include "engine/Event.h"
#include "engine/stage/BoundCall.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Toggle;

// At most one of the toggles that refer to this group is on.
class ToggleGroup : public Component {
    COMPONENT(ToggleGroup)
public:
    Ref<Toggle> Chosen() const;

private:
    friend class Toggle;
    bool m_allowsNone = false;
    std::vector<Ref<Toggle>> m_toggles;
};

class Toggle : public Selectable, public ClickListener {
    COMPONENT(Toggle)
public:
    bool IsOn() const { return m_isOn; }
    // In a group, switching a toggle on first switches off the one that was on. Switching a toggle off has no
    // effect, unless the group allows none.
    void SetOn(bool on);

    Event<bool> Changed; // also when set by code, but only if the value changes

    void SetGroup(Ref<ToggleGroup> group);

    void OnCreated() override;
    void OnClick(const Pointer&) override {
        if (Reacts()) SetOn(!m_isOn);
    }

private:
    void Change(bool on);

    bool m_isOn = false;
    Ref<ToggleGroup> m_group;
    Ref<SceneObject> m_mark; // shown while it is on
    std::vector<BoundCall> m_changes;
};

} // namespace Engine
