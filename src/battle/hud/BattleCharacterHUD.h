#pragma once

#include "battle/hud/DamageDisplay.h"
#include "battle/hud/HitPopups.h"
#include "battle/hud/HpGauge.h"
#include "battle/hud/SupportTimeBar.h"

#include <memory>

namespace Gui::Battle {

// The display over a unit: gauges, damage and healing numbers and, for a support, its player's name. Units
// access it through BattleScreen.
class BattleCharacterHUD : public Engine::Component {
    COMPONENT(BattleCharacterHUD)
public:
    std::unique_ptr<ArmyHPGauge> HpGauge;
    std::unique_ptr<DamageDisplay> DamageShow;
    std::unique_ptr<RecoveryDisplay> Recovery;
    std::unique_ptr<AttackMissManager> MissDamageDisplay;
    std::unique_ptr<AttackWordManager> CriticalParent, BarrierProtectParent;
    std::unique_ptr<SupportTimeBar> SupportChara; // supports only

    // Call these in this order whenever a unit takes over the object.
    void InitCharacterHUD(BattlePlayView& playView, CharacterBase& character, int32_t index);
    void InitCharaHUDPosition(CharacterBase& character);
    void SetCharacterHUD(CharacterBase& character);

    void SetSkillGauge(float fill); // for opponents in player battles
    void PVPEnemySkillRootHiden();
    void SetSorting(int32_t order);

    void OnLateUpdate() override;

private:
    void FitToFigure(const CharacterBase& character);

    static constexpr Engine::Vector2 DefaultHpGaugeSize{180, 48};
    static constexpr Engine::Vector2 BossHpGaugeFactor{2.2f, 1.2f};

    Engine::Ref<BattlePlayView> BattleView;
    Engine::Ref<Engine::Image> m_skillFill;
};

} // namespace Gui::Battle
