#include "battle/flow/states/BattleStartState.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

Engine::Routine BattleStartState::Play(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    FightOpening::ShowWave(view);
    view.PlayManageView->CheckAndSetBossWave();
    PlayMusic();
    FightOpening::WalkIn(view, /*resetsArmyGauges=*/true);
    co_await Engine::Seconds(1.5f);

    screen.PlaySe(Core::SeType::BattleStart);
    screen.PlayStartVoice();
    const AwaitableCallback startSeen;
    screen.PlayBanner(BattleBanner::Start, startSeen);
    co_await startSeen.Wait();

    if (BattlePlayManagerView::BossWave) {
        screen.PlaySe(PlayManageSingleton::Instance().IsRaidBattle() ? Core::SeType::BattleRaidBoss
                                                                     : Core::SeType::BattleBoss);
        const AwaitableCallback bossSeen;
        screen.PlayBossCutin(BattlePlayManagerView::BossAssetName, bossSeen);
        co_await bossSeen.Wait();
    }

    PreExecuteExSkill(view, /*firstWave=*/true);
    co_await Engine::Seconds(FightOpening::UseExSkills(view, BattleFighters::All));
    view.WaveCtr->InitFirstWaveAction();
}

void BattleStartState::PlayMusic() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    BattleScreen& screen = BattleScreen::Current();
    screen.StopBgm();
    if (BattlePlayManagerView::BossWave)
        screen.PlayBgm(battle.IsRaidBattle() ? Core::BgmType::BattleRaid : Core::BgmType::BattleBoss);
    else
        screen.PlayBgm(battle.IsPvp() ? Core::BgmType::BattlePVP : Core::BgmType::BattleBgm);
}

} // namespace Gui::Battle
