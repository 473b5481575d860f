#include "battle/flow/states/StateHelpers.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/EnemyController.h"

namespace Gui::Battle {

void FightOpening::ShowWave(BattlePlayView& view) {
    BattleScreen::Current().SetWaveUi(view.WaveCtr->GetCurrentWave(), view.WaveCtr->GetMaxWave());
    if (const auto wave = view.CharaList->NowWaveEnemiesParent()) wave->SetActive(true);
}

void FightOpening::WalkIn(BattlePlayView& view, bool resetsArmyGauges) {
    BattlePlayManagerView::CharaReadCount = 0;
    const auto enter = [](CharacterBase& unit, bool resetsGauge) {
        unit.SetActionState(ActionState::Appear);
        if (resetsGauge) unit.SkillGauge->InitSkillGuage();
    };
    for (const CharacterRef& unit : view.CharaList->GetStandingArmies()) enter(*unit, resetsArmyGauges);
    for (const CharacterRef& enemy : view.CharaList->GetAliveEnemies()) enter(*enemy, /*resetsGauge=*/true);
    view.PlayManageView->BattleArmyModelSortChange();
    view.PlayManageView->BattleEnemyModelSortChange();
}

float FightOpening::UseExSkills(BattlePlayView& view, BattleFighters who) {
    bool isAnyUsed = false;
    const auto use = [&](CharacterBase& unit, bool showsEffect) {
        if (!unit.HasExOrAwakeningSkill()) return;
        isAnyUsed = true;
        if (BattleUtils::IsBossEnemy(unit))
            static_cast<EnemyController&>(unit).CheckEnemyExSKillAutoStart();
        else
            static_cast<ArmyController&>(unit).OnArmyExSKillAutoStart();
        if (showsEffect) unit.PlayParticleEffectOnce("ef_skill_ex", BattleEffectType::None, /*seconds=*/0.5f);
    };
    if (who != BattleFighters::Enemies)
        for (const CharacterRef& unit : view.CharaList->GetStandingArmies())
            use(*unit, unit->CanPlayExSkillEffect());
    if (who != BattleFighters::Army)
        for (const CharacterRef& enemy : view.CharaList->GetAliveEnemies()) {
            // In later waves, a skill weakened to nothing isn't shown, even if it weakens others itself.
            const bool hasStrengthLeft = enemy->ExSkillScale > 0;
            use(*enemy, who == BattleFighters::All ? enemy->CanPlayExSkillEffect() : hasStrengthLeft);
        }
    constexpr float EffectTime = 2, ShortPause = 0.1f;
    return isAnyUsed ? EffectTime : ShortPause;
}

} // namespace Gui::Battle
