#pragma once

#include "battle/units/CharacterBaseParam.h"
#include "framework/sound/SeType.h"

#include <string>

namespace Gui::Battle {

class ParticleEffect;

// A unit's sounds and particle effects, and the camera moves for it.
class CharacterBaseEffect : public CharacterBaseParam {
public:
    int32_t ModelSort = 0; // drawing order; its effects are one above or below

    void PlaySE(Core::SeType type) const;
    void AttackSoundByAttr(const std::string& weapon) const;

    void OnSkillCameraShakeStart(bool isStrong, bool isSkill);
    void OnSkillCameraGlow(bool isOn) const;
    // Shows the fall of the last enemy close up and in slow motion.
    void OnCheckLastEnemyDeath();

    // Plays the whole effect, or only the given part of it.
    void PlayParticleEffectOnce(const std::string& effectName, BattleEffectType type, float seconds,
                                const std::string& part = "");
    // The dust under its feet.
    static constexpr const char* MoveEffect = "common_ef_move";
    void PlayMoveEffectLoop(const std::string& effectName, SupportMoveType support);
    void StopParticleEffectLoop();
    void BattleUpdateEfSpeed();
    // Plays an effect that flies to the target.
    void PlayParticleMove(const std::string& effectName, CharacterBase& attacked);

private:
    static constexpr float CameraWinSize = 1; // how far the camera zooms in on the last enemy

    Engine::Routine PlayParticleEffect(std::string effectName, BattleEffectType type, float seconds,
                                       std::string part);
    Engine::Routine PlayParticleMoveTo(std::string effectName, Engine::Ref<CharacterBase> attacked);
    Engine::Ref<ParticleEffect> ShowEffect(const std::string& effectName, Engine::Vector3 place,
                                           const std::string& part = "");
    void ChangeMoveSpeedEf();

    Engine::Ref<ParticleEffect> mCharaMoveEf;
    bool m_isFastEffect = false; // whether the dust is in its fast form
};

} // namespace Gui::Battle
