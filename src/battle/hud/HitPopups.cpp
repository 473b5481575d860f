#include "battle/hud/HitPopups.h"

#include "battle/hud/BattleCameraController.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Label.h"

namespace Gui::Battle {

COMPONENT_TYPE(AttackMissStatusHandler, Engine::Component, OPERATION(AttackMissEnd));

void RecoveryDisplay::UpdateRecoveryValue(int32_t recoveryValue) {
    // Hiding it resets the animation, which may still be running.
    recoveryCounter->SetActive(false);
    recoveryCounter->SetActive(true);
    if (!recoveryCounter->IsActive()) return; // the whole display is hidden
    recoveryCounter->Find("Number")->GetComponent<Engine::Label>()->SetText(std::to_string(recoveryValue));
    recoveryCounter->GetComponent<Engine::Animator>()->Play("Up");
}

void RecoveryDisplay::ClearDisplayNumber() {
    recoveryCounter->SetActive(false);
}

AttackMissManager::AttackMissManager(Engine::SceneObject& missDamageParent)
    : AttackMissRoot(missDamageParent) {
    missDamageParent.SetLocalPosition({});
}

void AttackMissManager::DisplayAttackMiss() {
    constexpr int32_t MaxShown = 5;
    Engine::Ref<Engine::SceneObject> miss; // the first one that is hidden, or a new one
    for (int32_t number = 1; number <= MaxShown; ++number) {
        const std::string name = DamageBaseAttackMiss + std::to_string(number);
        miss = AttackMissRoot->Find(name);
        if (!miss) {
            miss = AttackMissRoot->Find(DamageBaseAttackMiss)->Copy(AttackMissRoot);
            miss->SetName(name);
            break;
        }
        if (!miss->IsActiveSelf()) break;
    }
    miss->SetActive(false); // if all are in use, the last one starts again
    miss->SetLocalPosition({});
    miss->SetActive(true);
}

void AttackWordManager::Play() {
    m_isNew = true;
    m_word->SetActive(true);
    m_word->GetComponent<Engine::Animator>()->Play("Play");
}

void AttackWordManager::MoveNewIntoView(const BattleCameraController& camera) {
    if (!std::exchange(m_isNew, false)) return;
    const Engine::Ref<Engine::SceneObject> picture = m_word->Find("Word");
    const float scale = m_word->Parent()->WorldScale().X;
    const float distance = camera.DistanceIntoView(m_word->WorldPosition().X, picture->Size().X * scale);
    picture->SetLocalPosition({distance / scale, picture->LocalPosition().Y});
}

} // namespace Gui::Battle
