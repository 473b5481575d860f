#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Label;
}

namespace Gui::Adventure {

// The text box of a story, in which the text appears letter by letter.
class StoryWindow : public Core::BaseBehaviour {
    COMPONENT(StoryWindow)
public:
    void Say(const std::string& who, const std::string& text); // empty `who`: the narrator
    bool IsTyping() const;
    void ShowWholeText();
    void HideContinueSign();   // keeps the text
    float ReadingTime() const; // seconds needed to read the current text

    void OnUpdate() override;

private:
    static constexpr float LettersPerSecond = 36;

    void BreakLines();

    Engine::Ref<Engine::SceneObject> m_namePlate;
    Engine::Ref<Engine::Label> m_name, m_text;
    Engine::Ref<Engine::SceneObject> m_continueSign; // visible when a tap continues the story
    std::vector<std::string> m_partialTexts;         // the text as shown after each letter
    float m_letters = 0;
};

} // namespace Gui::Adventure
