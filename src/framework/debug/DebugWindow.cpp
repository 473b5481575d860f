#include "framework/debug/DebugWindow.h"

#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "engine/widgets/Button.h"
#include "framework/debug/DebugLog.h"

#include <array>

namespace Core {

COMPONENT_TYPE(DebugWindow, BaseBehaviour, FIELD("lines", m_lines), FIELD("level", m_level),
               FIELD("reset", m_reset), FIELD("nextLevel", m_nextLevel));

void DebugWindow::OnCreated() {
    Engine::Stage::Current().GetScenes().KeepForever(Host());
    m_reset->Clicked.Add(this, [] { DebugLog::Instance().ClearLog(); });
    m_nextLevel->Clicked.Add(this, [] { DebugLog::Instance().NextLevel(); });
}

void DebugWindow::OnUpdate() {
    constexpr std::array<const char*, 5> Names{"Verbose", "Debug", "Information", "Warning", "Error"};
    const DebugLog& log = DebugLog::Instance();
    m_level->SetText(Names.at(static_cast<size_t>(log.ShownLevel())));
    std::string end;
    for (const std::string& line : log.Lines(m_lineCount)) end += line + '\n';
    m_lines->SetText(end);
}

} // namespace Core
