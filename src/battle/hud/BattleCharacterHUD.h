#pragma once

#include "battle/hud/DamageDisplay.h"
#include "battle/hud/HitPopups.h"
#include "battle/hud/HpGauge.h"
#include "battle/hud/SupportTimeBar.h"

#include <memory>

namespace Gui::Battle {

// What hangs over a unit: gauges, the numbers that leap off it, and the plate of a helper's player. Units
// speak to it through the BattleScreen.
class BattleCharacterHUD : public Engine::Component {
    COMPONENT(BattleCharacterHUD)
public:
    std::unique_ptr<ArmyHPGauge> HpGauge;
    std::unique_ptr<DamageDisplay> DamageShow;
    std::unique_ptr<RecoveryDisplay> Recovery;
    std::unique_ptr<AttackMissManager> MissDamageDisplay;
    std::unique_ptr<AttackWordManager> CriticalParent, BarrierProtectParent;
    std::unique_ptr<SupportTimeBar> SupportChara; // helpers only

    // In this order, whenever a unit takes the object.
    void InitCharacterHUD(BattlePlayView& playView, CharacterBase& character, int32_t index);
    void InitCharaHUDPosition(CharacterBase& character);
    void SetCharacterHUD(CharacterBase& character);

    void SetSkillGauge(float fill); // of opponents
    void PVPEnemySkillRootHiden();
    void SetSorting(int32_t order);

private:
    void FitToFigure(const CharacterBase& character);

    static constexpr Engine::Vector2 DefaultHpGaugeSize{180, 48};
    static constexpr Engine::Vector2 BossHpGaugeFactor{2.2f, 1.2f};

    Engine::Ref<BattlePlayView> BattleView;
    Engine::Ref<Engine::Image> m_skillFill;
};

} // namespace Gui::Battle
