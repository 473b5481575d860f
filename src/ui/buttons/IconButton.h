#pragma once

// The game does not use this file yet.

#include "engine/widgets/Button.h"

#include <string>

namespace Gui {

// An icon in a list. It can be highlighted or masked, and reports when it is held down.
class IconButton : public Engine::Button, public Engine::HoverListener {
    COMPONENT(IconButton)
public:
    Engine::Event<> OnPressed; // held for longer than m_eventTime
    Engine::Event<> OnDown, OnUp;
    Engine::Event<> OnEntered, OnExited; // don't fire while the icon is empty

    void SetMask(bool value) { Show("Mask", value); }
    void SetSelect(bool value);
    bool IsSelected() const { return m_isSelected; }
    void SetIsEmpty(bool value) { m_isEmpty = value; }
    void SetObjectCd(std::string cd) { m_objectCd = std::move(cd); }
    const std::string& ObjectCd() const { return m_objectCd; }

    void OnPress(const Engine::Pointer& pointer) override;
    void OnRelease(const Engine::Pointer& pointer) override;
    void OnEnter(const Engine::Pointer&) override;
    void OnExit(const Engine::Pointer&) override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    void Show(const char* child, bool isShown);

    bool m_isSelected = false;
    bool m_isEmpty = false;
    bool m_isHeld = false;
    float m_eventTime = 0.6f;
    float m_elapsedTime = 0;
    std::string m_objectCd;
};

} // namespace Gui
