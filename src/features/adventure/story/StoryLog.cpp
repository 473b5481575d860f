#include "features/adventure/story/StoryLog.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/ScrollView.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Adventure {

COMPONENT_TYPE(StoryLog, Core::BaseBehaviour, FIELD("scroll", m_scroll), FIELD("line", m_line));

void StoryLog::Open() {
    Afterglow::FadeOutLastFrame(); // makes the log fade in
    Host().SetActive(true);
    for (; m_shown < m_lines.size(); ++m_shown) {
        Engine::SceneObject& line = m_line->Copy(m_line->Parent());
        line.SetActive(true);
        const auto labels = line.GetComponentsBelow<Engine::Label>(/*withHidden=*/true);
        labels.at(0)->SetText(m_lines[m_shown].Who); // the template has the name's label first
        labels.at(1)->SetText(m_lines[m_shown].Text);
    }
    StartRoutine(ShowEnd());
}

// Scrolls one frame later, when the new rows have been laid out.
Engine::Routine StoryLog::ShowEnd() {
    co_await Engine::NextFrame();
    m_scroll->SetVerticalPosition(0); // the bottom
}

void StoryLog::Close() {
    Afterglow::FadeOutLastFrame();
    Host().SetActive(false);
}

bool StoryLog::IsOpen() const {
    return Host().IsActive();
}

} // namespace Gui::Adventure
