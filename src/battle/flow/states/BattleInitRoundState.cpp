#include "battle/flow/states/BattleInitRoundState.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/PvpRoundWaveController.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/units/BattleScreen.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

Engine::Routine BattleInitRoundState::Play(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    co_await Engine::Seconds(0.5f);
    screen.PlayBanner(BattleBanner::Next, /*seen=*/[] {});
    screen.SetNextBannerSpeed(0.7f);
    co_await Engine::Seconds(0.8f); // until the banner covers the field
    screen.SetNextBannerSpeed(0);   // it stays, to hide the change of decks
    co_await static_cast<PvpRoundWaveController&>(*view.WaveCtr).LoadRoundCharactersAsync();
    co_await Engine::Seconds(0.7f);

    FightOpening::ShowWave(view);
    FightOpening::WalkIn(view, /*resetsArmyGauges=*/true);
    screen.SetNextBannerSpeed(1);
    co_await Engine::Seconds(1);

    screen.PlaySe(Core::SeType::BattleStart);
    screen.PlayBanner(BattleBanner::Wave, /*seen=*/[] {});
    co_await Engine::Seconds(1);

    PreExecuteExSkill(view, /*firstWave=*/true);
    co_await Engine::Seconds(FightOpening::UseExSkills(view, BattleFighters::All));
    view.WaveCtr->InitNoFirstWaveInAction();
}

} // namespace Gui::Battle
