#include "battle/flow/states/BattleMoveNextState.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/units/ArmyController.h"
#include "battle/units/BattleScreen.h"

namespace Gui::Battle {

Engine::Routine BattleMoveNextState::Play(BattlePlayView& view) {
    if (const auto wave = view.CharaList->PrevWaveEnemiesParent()) wave->SetActive(false);
    view.PlayManageView->SetItemBoxReset();
    for (const CharacterRef& unit : view.CharaList->GetStandingArmies())
        unit->SetActionState(ActionState::MoveWave);

    constexpr float FADE_CUTIN_TIME = 0.2f;
    co_await Engine::Seconds(FADE_CUTIN_TIME);
    BattleScreen& screen = BattleScreen::Current();
    screen.PlayBanner(BattleBanner::Next, /*seen=*/[] {});
    screen.SetNextBannerSpeed(1);
    view.PlayCtr->ChangeState(BattlePlayStateName::InitInWave);
}

} // namespace Gui::Battle
