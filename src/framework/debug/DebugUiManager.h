#pragma once

#include "engine/stage/BoundCall.h"
#include "framework/SimpleSingleTone.h"

#include <string>
#include <vector>

namespace Engine {
class Label;
class ScrollView;
} // namespace Engine

namespace Core {

// The panel of a debug console inside the game: a component of whatever scene brings one. It guards itself
// with a code that has to be entered.
class DebugConsole {
public:
    virtual ~DebugConsole() = default;
    virtual void Show(bool needsEntryCode) = 0;
    virtual void Hide() = 0;
};

// For developers: a list of messages, a pause switch, and the way into the debug console. Players get none of
// it: it takes its scene object away as soon as it is created.
class DebugUiManager : public SimpleSingleTone<DebugUiManager> {
    COMPONENT(DebugUiManager)
public:
    static constexpr size_t MaxLogAmount = 50;
    static constexpr bool IsProductionBuild = true;

    void OpenDebugUI();
    void CloseDebugUI();
    void SwitchPanel();
    void OnLongPress();

    void AddMessage(std::string message); // blanks alone are none
    void OnClickTest();
    void PauseGame(); // and goes on at the next call

    void OnCreated() override;

private:
    Engine::Routine AddMessageRow(std::string message);

    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_MessageRC; // from which rows are copied
    Engine::Ref<Engine::SceneObject> m_MessageParent;
    std::vector<Engine::Ref<Engine::SceneObject>> m_messageList; // oldest first
    Engine::Ref<Engine::Label> m_buttonText;
    std::vector<Engine::BoundCall> m_ToggleOnEvent, m_ToggleOffEvent;
    bool _isOpen = false;
    bool _paused = false;
    float _lastTimeScale = 1;
};

} // namespace Core
