#pragma once

#include "engine/stage/SceneObject.h"

#include <memory>

namespace Gui::Battle {

class ArmyHPGauge;
class BattlePlayView;
class CharacterBase;
class DamageDisplay;
class HitPopups;
class RecoveryDisplay;
class SupportTimeBar;

// What hangs over a unit: gauges, the numbers that leap off it, and the plate of a helper's player. Units
// speak to it through the BattleScreen.
class BattleCharacterHUD : public Engine::Component {
    COMPONENT(BattleCharacterHUD)
public:
    BattleCharacterHUD();
    ~BattleCharacterHUD() override;

    std::unique_ptr<ArmyHPGauge> HpGauge;
    std::unique_ptr<DamageDisplay> DamageShow;
    std::unique_ptr<Gui::Battle::RecoveryDisplay> RecoveryDisplay;
    std::unique_ptr<HitPopups> Popups;            // miss, critical hit, barrier
    std::unique_ptr<SupportTimeBar> SupportChara; // helpers only

    // In this order, whenever a unit takes the object.
    void InitCharacterHUD(BattlePlayView& playView, CharacterBase& character, int32_t index);
    void InitCharaHUDPosition(CharacterBase& character);
    void SetCharacterHUD(CharacterBase& character);

    void SetSkillGauge(float fill); // of opponents
    void PVPEnemySkillRootHiden();

private:
    using Node = Engine::Ref<Engine::SceneObject>;

    Engine::Ref<BattlePlayView> BattleView;
    Node SkillRoot, HealthRoot, DamageRoot, RecoveryRoot, MissRoot, CriticalRoot, BarrierProtectRoot,
        SupportRoot, ShadowRoot;
};

} // namespace Gui::Battle
