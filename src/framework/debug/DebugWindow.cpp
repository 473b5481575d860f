#include "framework/debug/DebugWindow.h"

#include "engine/draw/Label.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "framework/debug/DebugLog.h"

#include <array>

namespace Core {

COMPONENT_TYPE(DebugWindow, BaseBehaviour, FIELD("window", m_window), FIELD("reset", m_reset),
               FIELD("nextLevel", m_nextLevel), FIELD("level", m_level), FIELD("scroll", m_scroll),
               FIELD("lines", m_lines));

void DebugWindow::OnCreated() {
    Engine::Stage::Current().GetScenes().KeepForever(Host());
    m_reset->Clicked.Add(this, [] { DebugLog::ClearLog(); });
    m_nextLevel->Clicked.Add(this, [] { DebugLog::ShowNextLevel(); });
}

void DebugWindow::OnUpdate() {
    // In the order of DebugLog::Level.
    constexpr std::array Names{"Verbose", "Debug", "Information", "Warning", "Error"};
    m_window->SetSize(
        {std::floor(Engine::Screen::Width() / 2), std::floor(Engine::Screen::Height / 3) - 0.1f});
    if (m_shownChanges == DebugLog::Changes()) return;
    m_shownChanges = DebugLog::Changes();
    m_level->SetText(Names.at(static_cast<size_t>(DebugLog::ShownLevel())));
    m_lines->SetText(DebugLog::ShownText());
    m_lines->Host().SetSize({m_lines->PreferredWidth(), m_lines->PreferredHeight()});
    m_scroll->SetVerticalPosition(0);
}

} // namespace Core
