#include "battle/units/CharacterAnimState.h"

#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

namespace {

enum class Afterwards { KeepPose, ReturnToIdle };

struct Movement {
    std::string_view Name;
    bool IsLooping;
    Afterwards Then;
};

constexpr Movement Movements[] = {
    {"walk", true, Afterwards::KeepPose},          {"walk_battle", true, Afterwards::KeepPose},
    {"attack01", false, Afterwards::ReturnToIdle}, {"attack02", false, Afterwards::ReturnToIdle},
    {"special", false, Afterwards::ReturnToIdle},  {"damage", false, Afterwards::ReturnToIdle},
    {"damage2", false, Afterwards::ReturnToIdle},  {"skill", false, Afterwards::KeepPose},
    {"dead_f", false, Afterwards::KeepPose},       {"dead_b", false, Afterwards::KeepPose},
    {"win", true, Afterwards::KeepPose},           {"lose", true, Afterwards::KeepPose},
};

// The first parameter that is set decides.
constexpr struct {
    const char* Parameter;
    const char* Pose;
} Poses[] = {
    {"isDown", "down"}, {"isBow", "bow"}, {"isRove", "rove"}, {"isSleep", "sleep"}, {"isConfuse", "confuse"}};

} // namespace

CharacterAnimState::CharacterAnimState(CharacterAnimator& animator) : m_animator(animator) {
    PlayIdleBattle();
}

void CharacterAnimState::PlayState(std::string_view stateName) {
    if (stateName == "idle_battle") return PlayIdleBattle();
    if (stateName == "idle")
        return GetParameter("isDead") ? PlayState("dead_f") : Play("idle", /*isLoop=*/true);
    for (const Movement& movement : Movements) {
        if (movement.Name != stateName) continue;
        const std::string name(stateName);
        if (movement.Then == Afterwards::ReturnToIdle)
            m_animator.RegistEndEvent(name, [this, name] {
                // While a skill is running, all units keep their last pose.
                if (m_animator.CurrentAnimationName() == name && !CharacterBase::ArmySkilling)
                    PlayIdleBattle();
            });
        return Play(name, movement.IsLooping);
    }
}

bool CharacterAnimState::GetParameter(const std::string& name) const {
    const auto found = m_parameters.find(name);
    return found != m_parameters.end() && found->second;
}

void CharacterAnimState::PlayIdleBattle() {
    if (GetParameter("isDead")) return PlayState("dead_f");
    for (const auto& [parameter, pose] : Poses)
        if (GetParameter(parameter)) return Play(pose, /*isLoop=*/true);
    Play("idle_battle", /*isLoop=*/true);
}

void CharacterAnimState::Play(const std::string& animation, bool isLoop) {
    m_animator.PlayAnimation(animation, /*setupPose=*/false, isLoop);
}

} // namespace Gui::Battle
