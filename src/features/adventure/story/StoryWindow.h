#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Label;
}

namespace Gui::Adventure {

// The box in which a story is told, letter by letter.
class StoryWindow : public Core::BaseBehaviour {
    COMPONENT(StoryWindow)
public:
    void Say(const std::string& who, const std::string& text); // nobody: told from outside
    bool IsTelling() const;
    void TellAll();            // at once
    void HaveRead();           // what is said stays, but no tap goes on from it
    float ReadingTime() const; // how long somebody needs for what is said now

    void OnUpdate() override;

private:
    static constexpr float LettersPerSecond = 36;

    void BreakLines();

    Engine::Ref<Engine::SceneObject> m_namePlate;
    Engine::Ref<Engine::Label> m_name, m_text;
    Engine::Ref<Engine::SceneObject> m_next; // seen when a tap goes on
    std::vector<std::string> m_told;         // how the text looks after each letter
    float m_letters = 0;
};

} // namespace Gui::Adventure
