#pragma once

#include "battle/units/CharacterRenderer.h"
#include "engine/Event.h"

#include <map>
#include <string>

namespace Gui::Battle {

// Plays the animations of a unit's figure, and reports their key events and their end.
class CharacterAnimator : public Engine::Object {
public:
    using Callback = std::function<void()>;

    explicit CharacterAnimator(Engine::Ref<Engine::Figure> figure);

    // Plays an animation from the beginning. If the figure doesn't have it, plays "idle_battle" instead and
    // calls the animation's end callbacks at once.
    void PlayAnimation(const std::string& name, bool setupPose, bool isLoop);
    const std::string& CurrentAnimationName() const;
    bool HasAnimation(const std::string& name) const;
    int32_t GetEventCount(const std::string& name) const;
    float GetLength(const std::string& name) const; // in seconds; 0 when it is missing

    // The callback is called once, the next time the animation ends.
    void RegistEndEvent(const std::string& name, Callback callback);
    // Fires for every key event of the current animation, with the event's name.
    Engine::Event<const std::string&> onEvent;

    float AnimaScale() const;
    void SetAnimaScale(float speed);
    void ResumeAnimation() { SetAnimaScale(1); }
    CharacterRenderer& cRenderer() { return m_renderer; }

private:
    void OnEnd(const std::string& name);

    Engine::Ref<Engine::Figure> m_figure;
    CharacterRenderer m_renderer;
    std::map<std::string, std::vector<Callback>> m_endEvents;
};

} // namespace Gui::Battle
