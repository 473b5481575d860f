#include "features/adventure/story/StoryWindow.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Gui::Adventure {

COMPONENT_TYPE(StoryWindow, Core::BaseBehaviour, FIELD("namePlate", m_namePlate), FIELD("name", m_name),
               FIELD("text", m_text), FIELD("next", m_continueSign));

void StoryWindow::Say(const std::string& who, const std::string& text) {
    Host().SetActive(true);
    m_namePlate->SetActive(!who.empty());
    m_name->SetText(who);
    m_text->SetText(text);
    BreakLines();
    m_text->SetText("");
    m_continueSign->SetActive(false);
    m_letters = 0;
}

// Breaks the lines of the full text in advance, so that no word jumps to another line while it appears.
void StoryWindow::BreakLines() {
    const Engine::TextLayout& layout = m_text->Layout();
    const std::string& text = m_text->Text();
    m_partialTexts.clear();
    for (const Engine::TextLayout::Line& line : layout.Lines())
        for (size_t index = line.First; index < line.End; ++index) {
            const auto& letters = layout.Letters();
            const size_t end = index + 1 < letters.size() ? letters[index + 1].Offset : text.size();
            std::string letter = text.substr(letters[index].Offset, end - letters[index].Offset);
            const bool isLineEnd = index + 1 == line.End && end < text.size() && letter != "\n";
            m_partialTexts.push_back((m_partialTexts.empty() ? "" : m_partialTexts.back()) + letter +
                                     (isLineEnd ? "\n" : ""));
        }
}

bool StoryWindow::IsTyping() const {
    return m_letters < static_cast<float>(m_partialTexts.size());
}

void StoryWindow::ShowWholeText() {
    m_letters = static_cast<float>(m_partialTexts.size());
    if (!m_partialTexts.empty()) m_text->SetText(m_partialTexts.back());
    m_continueSign->SetActive(true);
}

void StoryWindow::HideContinueSign() {
    m_continueSign->SetActive(false);
}

float StoryWindow::ReadingTime() const {
    return 1.2f + 0.05f * static_cast<float>(m_partialTexts.size());
}

void StoryWindow::OnUpdate() {
    if (!IsTyping()) return;
    m_letters += Engine::Clock::GameStep() * LettersPerSecond;
    if (!IsTyping()) return ShowWholeText();
    if (m_letters >= 1) m_text->SetText(m_partialTexts[static_cast<size_t>(m_letters) - 1]);
}

} // namespace Gui::Adventure
