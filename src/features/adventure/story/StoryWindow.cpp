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
    m_text->SetText(text); // for BreakLines, which needs the layout of the whole text
    BreakLines();
    m_text->SetText("");
    m_continueSign->SetActive(false);
    m_letters = 0;
}

// Breaks the lines of the full text in advance, so that no word jumps to another line while it appears.
void StoryWindow::BreakLines() {
    const Engine::TextLayout& layout = m_text->Layout();
    const auto& letters = layout.Letters();
    const std::string& text = m_text->Text();
    m_partialTexts.clear();
    std::string shown;
    for (const Engine::TextLayout::Line& line : layout.Lines())
        for (size_t index = line.First; index < line.End; ++index) {
            const size_t start = letters[index].Offset;
            const size_t end = index + 1 < letters.size() ? letters[index + 1].Offset : text.size();
            const std::string letter = text.substr(start, end - start);
            const bool isWrappedAfter = index + 1 == line.End && end < text.size() && letter != "\n";
            shown += letter;
            if (isWrappedAfter) shown += "\n";
            m_partialTexts.push_back(shown);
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
    constexpr float AtLeast = 1.2f, PerLetter = 0.05f;
    return AtLeast + PerLetter * static_cast<float>(m_partialTexts.size());
}

void StoryWindow::OnUpdate() {
    if (!IsTyping()) return;
    m_letters += Engine::Clock::GameStep() * LettersPerSecond;
    if (!IsTyping()) return ShowWholeText();
    if (m_letters >= 1) m_text->SetText(m_partialTexts[static_cast<size_t>(m_letters) - 1]);
}

} // namespace Gui::Adventure
