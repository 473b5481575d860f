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

// The panel of a debug console inside the game: a component that any scene may contain. It is protected by an
// entry code.
class DebugConsole {
public:
    virtual ~DebugConsole() = default;
    virtual void Show(bool needsEntryCode) = 0;
    virtual void Hide() = 0;
};

// For developers: a list of messages, a pause switch, and access to the debug console. Players get none of
// this: it destroys its scene object as soon as it is created.
class DebugUiManager : public SimpleSingleTone<DebugUiManager> {
    COMPONENT(DebugUiManager)
public:
    static constexpr size_t MaxLogAmount = 50;
    static constexpr bool IsProductionBuild = true;

    void OpenDebugUI();
    void CloseDebugUI();
    void SwitchPanel();
    void OnLongPress();

    void AddMessage(std::string message); // blank messages are ignored
    void OnClickTest();
    void PauseGame(); // the next call resumes it

    void OnCreated() override;

private:
    Engine::Routine AddMessageRow(std::string message);

    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_MessageRC; // the template for rows
    Engine::Ref<Engine::SceneObject> m_MessageParent;
    std::vector<Engine::Ref<Engine::SceneObject>> m_messageList; // oldest first
    Engine::Ref<Engine::Label> m_buttonText;
    std::vector<Engine::BoundCall> m_ToggleOnEvent, m_ToggleOffEvent;
    bool _isOpen = false;
    bool _paused = false;
    float _lastTimeScale = 1;
};

} // namespace Core
