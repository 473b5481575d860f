#include "framework/debug/DebugUiManager.h"

#include "engine/Random.h"
#include "engine/draw/Label.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "engine/widgets/ScrollView.h"
#include "framework/ComponentUtils.h"

namespace Core {

using Engine::Clock;

COMPONENT_TYPE(DebugUiManager, BaseBehaviour, FIELD("scroll", m_scroll), FIELD("message", m_MessageRC),
               FIELD("messages", m_MessageParent), FIELD("buttonText", m_buttonText),
               OPTIONAL_FIELD("opened", m_ToggleOnEvent), OPTIONAL_FIELD("closed", m_ToggleOffEvent),
               OPERATION(OpenDebugUI), OPERATION(CloseDebugUI), OPERATION(SwitchPanel),
               OPERATION(OnLongPress), OPERATION(OnClickTest), OPERATION(PauseGame));

void DebugUiManager::OnCreated() {
    Host().Destroy(); // players get no debug tools
}

void DebugUiManager::OpenDebugUI() {
    m_buttonText->SetText("Close");
    Engine::PerformAll(m_ToggleOnEvent);
}

void DebugUiManager::CloseDebugUI() {
    m_buttonText->SetText("Open");
    Engine::PerformAll(m_ToggleOffEvent);
}

void DebugUiManager::SwitchPanel() {
    _isOpen = !_isOpen;
    const auto console = Engine::Stage::Current().FindComponent<DebugConsole>();
    if (!console) return;
    if (_isOpen)
        console->Show(/*needsEntryCode=*/true);
    else
        console->Hide();
}

void DebugUiManager::OnLongPress() {
    if (const auto console = Engine::Stage::Current().FindComponent<DebugConsole>())
        console->Show(/*needsEntryCode=*/true);
}

void DebugUiManager::AddMessage(std::string message) {
    if (!Engine::Trim(message).empty()) StartRoutine(AddMessageRow(std::move(message)));
}

Engine::Routine DebugUiManager::AddMessageRow(std::string message) {
    const auto isFull = [this] { return m_messageList.size() >= MaxLogAmount; };
    const auto destroyOldest = [this] {
        if (m_messageList.front()) m_messageList.front()->Destroy();
    };
    if (isFull()) destroyOldest(); // its entry stays in the list until the new row is made
    co_await Engine::NextFrame();

    // Another message may have removed that entry meanwhile. Then the oldest row is a different one, and
    // still has to be destroyed.
    if (isFull()) {
        destroyOldest();
        m_messageList.erase(m_messageList.begin());
    }
    Engine::SceneObject& row = m_MessageRC->Copy(m_MessageParent);
    row.SetLocalScale(1);
    m_messageList.push_back(row);
    ComponentUtils::SetActiveSceneObject(row, true);
    row.GetComponentBelow<Engine::Label>()->SetText(message + '\n');
    co_await Engine::NextFrame(); // by then, the list has been laid out with the new row

    m_scroll->SetVerticalPosition(0);
}

void DebugUiManager::OnClickTest() {
    AddMessage("TEST ............................................" +
               std::to_string(Engine::Random::Integer(0, 100)));
}

void DebugUiManager::PauseGame() {
    if (!_paused) _lastTimeScale = Clock::TimeScale();
    Clock::SetTimeScale(_paused ? _lastTimeScale : 0);
    _paused = !_paused;
}

} // namespace Core
