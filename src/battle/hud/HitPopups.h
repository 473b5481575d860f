#pragma once

#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

class BattleCameraController;

// The number that shows how much a unit was healed.
class RecoveryDisplay {
public:
    explicit RecoveryDisplay(Engine::SceneObject& parent) : recoveryCounter(parent.Find("Counter")) {}

    void UpdateRecoveryValue(int32_t recoveryValue);
    void ClearDisplayNumber();

private:
    Engine::Ref<Engine::SceneObject> recoveryCounter;
};

// "Miss", up to five at once.
class AttackMissManager {
public:
    explicit AttackMissManager(Engine::SceneObject& missDamageParent);

    void DisplayAttackMiss();

private:
    static constexpr const char* DamageBaseAttackMiss = "BaseAttackMiss";
    Engine::Ref<Engine::SceneObject> AttackMissRoot;
};

// Hides a "Miss" at the end of its animation.
class AttackMissStatusHandler : public Engine::Component {
    COMPONENT(AttackMissStatusHandler)
public:
    void AttackMissEnd() { Host().SetActive(false); }
    void OnDisabled() override { Host().SetLocalPosition({}); }
};

// A word with an animation of its own, for a critical hit or for a barrier that held.
class AttackWordManager {
public:
    AttackWordManager(Engine::SceneObject& parent, const char* name) : m_word(parent.Find(name)) {}

    void Play(); // from the beginning
    void MoveNewIntoView(const BattleCameraController& camera);

private:
    Engine::Ref<Engine::SceneObject> m_word;
    bool m_isNew = false;
};

} // namespace Gui::Battle
