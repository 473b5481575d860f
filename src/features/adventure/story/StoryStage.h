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

// The stage of a story: a background, and people who enter, speak and leave.
class StoryStage : public Core::BaseBehaviour {
    COMPONENT(StoryStage)
public:
    void Begin(const StoryScript& script, const StoryAssets& assets);

    void ShowPlace(const std::string& picture);
    void Enter(const std::string& who, const std::string& place); // or walks there if already on the stage
    void Leave(const std::string& who);                           // empty: everybody
    // Dims everybody except the speaker, or nobody if the speaker isn't on stage. A look is one of the
    // figure's motions; empty keeps the last one.
    void Speak(const std::string& who, const std::string& look);
    void Quake(float seconds);

    static constexpr float WalkTime = 0.6f;
    bool SkipsAnimations = false; // walking and fading

private:
    struct Person {
        Engine::Ref<Engine::Figure> Figure; // null: only heard
        bool IsOnStage = false;
        std::string Look = "idle";
    };
    static void PlayMotion(const Person& person, const std::string& motion);
    void Walk(Person& person, float to, const std::function<void()>& arrived);
    float OffscreenX(float x) const; // just outside the screen, on the side nearer to x
    void Light(Engine::Figure& figure, bool isSpeaking) const;

    Engine::Ref<Engine::Image> m_place, m_nextPlace;
    Engine::Ref<Engine::Figure> m_person; // template, copied for each person
    const StoryAssets* m_assets = nullptr;
    std::map<std::string, Person> m_people;
};

} // namespace Gui::Adventure
