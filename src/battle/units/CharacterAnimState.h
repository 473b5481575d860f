#pragma once

#include <map>
#include <string>
#include <string_view>

namespace Gui::Battle {

class CharacterAnimator;

// Chooses the animation of a unit's figure, and its pose when idle.
class CharacterAnimState {
public:
    explicit CharacterAnimState(CharacterAnimator& animator);

    // "idle_battle", "walk_battle", "attack01", "attack02", "special", "skill", "damage", "damage2",
    // "dead_f", "win", "lose" … Others are ignored.
    void PlayState(std::string_view stateName);

    // "isDown", "isSleep", "isConfuse" … choose the pose that "idle_battle" shows.
    void SetParameter(const std::string& name, bool value) { m_parameters[name] = value; }
    bool GetParameter(const std::string& name) const;

private:
    void PlayIdleBattle();
    void Play(const std::string& animation, bool isLoop);

    CharacterAnimator& m_animator;
    std::map<std::string, bool> m_parameters;
};

} // namespace Gui::Battle
