#pragma once

#include "framework/BaseBehaviour.h"

#include <map>
#include <string>

namespace Engine {
class Figure;
class Image;
} // namespace Engine

namespace Gui::Adventure {

class StoryAssets;
class StoryScript;

// The picture of a story: a place, and people who come, speak and go.
class StoryStage : public Core::BaseBehaviour {
    COMPONENT(StoryStage)
public:
    void Begin(const StoryScript& script, const StoryAssets& assets);

    void ShowPlace(const std::string& picture);
    void Enter(const std::string& who, const std::string& place); // or walks over there
    void Leave(const std::string& who);                           // nobody named: everybody
    // The others stand back. How somebody looks is one of the figure's motions; empty: as before.
    void Speak(const std::string& who, const std::string& look);
    void Quake(float seconds);

    static constexpr float WalkTime = 0.6f;
    bool IsHasty = false; // nobody walks, nothing fades

private:
    struct Person {
        Engine::Ref<Engine::Figure> Figure; // missing: only heard
        bool IsHere = false;
        std::string Look = "idle";
    };
    static void Show(const Person& person, const std::string& motion);
    void Walk(Person& person, float to, const std::function<void()>& arrived);
    float WingX() const; // out of sight
    void Light(Engine::Figure& figure, bool isSpeaking) const;

    Engine::Ref<Engine::Image> m_place, m_nextPlace;
    Engine::Ref<Engine::Figure> m_person; // copied for each
    const StoryAssets* m_assets = nullptr;
    std::map<std::string, Person> m_people;
};

} // namespace Gui::Adventure
