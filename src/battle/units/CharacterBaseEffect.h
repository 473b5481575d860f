#pragma once

#include "battle/units/CharacterBaseParam.h"
#include "framework/sound/SeType.h"

#include <string>

namespace Gui::Battle {

class ParticleEffect;

// How a fighter is heard and seen: its sounds, its particles, and the camera that leans in for it.
class CharacterBaseEffect : public CharacterBaseParam {
public:
    int32_t ModelSort = 0; // its place in the order of drawing; its effects lie one above or below

    void PlaySE(Core::SeType type) const;
    void AttackSoundByAttr(const std::string& weapon) const;

    void OnSkillCameraShakeStart(bool isStrong, bool isSkill);
    void OnSkillCameraGlow(bool isOn) const;
    // A long look at the last enemy that falls.
    void OnCheckLastEnemyDeath();

    // All of the effect, or that part of it alone.
    void PlayParticleEffectOnce(const std::string& effectName, BattleEffectType type, float seconds,
                                const std::string& part = "");
    // The dust under its feet.
    static constexpr const char* MoveEffect = "common_ef_move";
    void PlayMoveEffectLoop(const std::string& effectName, SupportMoveType support);
    void StopParticleEffectLoop();
    void BattleUpdateEfSpeed();
    // Flies to the other.
    void PlayParticleMove(const std::string& effectName, CharacterBase& attacked);

private:
    static constexpr float CameraWinSize = 1; // how far the camera goes in on the last enemy

    Engine::Routine PlayParticleEffect(std::string effectName, BattleEffectType type, float seconds,
                                       std::string part);
    Engine::Routine PlayParticleMoveTo(std::string effectName, Engine::Ref<CharacterBase> attacked);
    Engine::Ref<ParticleEffect> ShowEffect(const std::string& effectName, Engine::Vector3 place,
                                           const std::string& part = "");
    void ChangeMoveSpeedEf();

    Engine::Ref<ParticleEffect> mCharaMoveEf;
    bool m_isFastEffect = false; // which of its two forms the dust shows
};

} // namespace Gui::Battle
