#include "battle/flow/states/BattleSwitchDeckState.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/EventBossWaveController.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

void BattleSwitchDeckState::PreExecuteExSkill(BattlePlayView& playView, bool) {
    for (const CharacterRef& unit : playView.CharaList->GetStandingArmies())
        unit->ExecExSkill(/*isPreExec=*/true);
}

Engine::Routine BattleSwitchDeckState::Play(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    BattlePlayBaseView::BattlePlayStatus = BattleState::InWave;
    screen.SetSkillUI(/*canPause=*/false);
    for (const CharacterRef& enemy : view.CharaList->GetAliveEnemies()) {
        enemy->SetCanUpdate(false);
        enemy->PauseOnAction();
        enemy->SetActionState(ActionState::Idle);
        enemy->StopAllState();
    }
    co_await Engine::Seconds(0.5f);

    screen.PlayBanner(BattleBanner::Next, /*seen=*/[] {});
    screen.SetNextBannerSpeed(0.7f);
    co_await Engine::Seconds(0.8f); // until the banner covers the field
    screen.SetNextBannerSpeed(0);   // it stays, to hide the change of decks
    co_await static_cast<EventBossWaveController&>(*view.WaveCtr).LoadNextCharactersAsync();
    co_await Engine::Seconds(0.7f);

    // Only the army walks in; the enemies are there already.
    BattlePlayManagerView::CharaReadCount = static_cast<int32_t>(view.CharaList->GetAliveEnemies().size());
    for (const CharacterRef& unit : view.CharaList->GetStandingArmies()) {
        unit->SetActionState(ActionState::Appear);
        unit->SkillGauge->InitSkillGuage();
    }
    view.PlayManageView->BattleArmyModelSortChange();
    for (const CharacterRef& enemy : view.CharaList->GetAliveEnemies()) enemy->SetPosition(enemy->InitPos);
    screen.SetNextBannerSpeed(1);
    co_await Engine::Seconds(1);

    PreExecuteExSkill(view, /*firstWave=*/true);
    co_await Engine::Seconds(FightOpening::UseExSkills(view, BattleFighters::Army));
    view.WaveCtr->InitNoFirstWaveInAction();
}

} // namespace Gui::Battle
