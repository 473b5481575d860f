#pragma once

#include "battle/units/CharacterRenderer.h"
#include "engine/Event.h"

#include <map>
#include <string>

namespace Gui::Battle {

// Plays a fighter's figure and tells when it strikes and when a movement is over.
class CharacterAnimator : public Engine::Object {
public:
    using Callback = std::function<void()>;

    explicit CharacterAnimator(Engine::Ref<Engine::Figure> figure);

    // Always from the beginning. A figure that lacks the movement stands in "idle_battle", and whoever waits
    // for the movement's end hears of it at once.
    void PlayAnimation(const std::string& name, bool setupPose, bool isLoop);
    const std::string& CurrentAnimationName() const;
    bool HasAnimation(const std::string& name) const;
    int32_t GetEventCount(const std::string& name) const;
    float GetLength(const std::string& name) const; // in seconds; 0 when it is missing

    // Called once, at the next end of that movement.
    void RegistEndEvent(const std::string& name, Callback callback);
    // Every key event of the present movement, by name.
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
