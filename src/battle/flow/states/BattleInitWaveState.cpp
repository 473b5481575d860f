#include "battle/flow/states/BattleInitWaveState.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

Engine::Routine BattleInitWaveState::Play(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    co_await Engine::Seconds(0.5f);

    FightOpening::ShowWave(view);
    const bool wasBossWave = BattlePlayManagerView::BossWave;
    view.PlayManageView->CheckAndSetBossWave();
    ChangeMusic(wasBossWave);
    FightOpening::WalkIn(view, /*resetsArmyGauges=*/false);
    co_await Engine::Seconds(1.5f);

    const AwaitableCallback seen;
    if (BattlePlayManagerView::BossWave) {
        screen.PlayBossCutin(BattlePlayManagerView::BossAssetName, seen);
    } else {
        screen.PlaySe(Core::SeType::BattleStart);
        screen.PlayBanner(BattleBanner::Wave, seen);
    }
    co_await seen.Wait();

    PreExecuteExSkill(view, /*firstWave=*/false);
    co_await Engine::Seconds(FightOpening::UseExSkills(view, BattleFighters::Enemies));
    view.WaveCtr->InitNoFirstWaveInAction();
}

void BattleInitWaveState::ChangeMusic(bool wasBossWave) {
    BattleScreen& screen = BattleScreen::Current();
    const auto play = [&](Core::BgmType music) {
        screen.StopBgm();
        screen.PlayBgm(music);
    };
    if (BattlePlayManagerView::BossWave) {
        if (wasBossWave) return;
        screen.PlaySe(Core::SeType::BattleBoss);
        play(Core::BgmType::BattleBoss);
        screen.PlayBossWaveVoice();
    } else if (PlayManageSingleton::Instance().IsPvp()) {
        play(Core::BgmType::BattlePVP);
    } else if (wasBossWave) {
        play(Core::BgmType::BattleBgm);
    }
}

} // namespace Gui::Battle
