#include "battle/flow/states/BattleEndStates.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/states/StateHelpers.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleSkillException.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/CharacterAnimState.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/SkillCommands.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Battle {

namespace {

// Puts a unit into its final pose. It stops walking, and its status effects end. The pose also interrupts its
// special skill, whose name would stay on the card.
void Pose(CharacterBase& unit, const char* animation) {
    if (BattleUtils::IsArmy(unit))
        unit.Screen().SetArmySkillUIName(unit.posIndex, /*name=*/"", BattleSkillType::SpSkill);
    unit.WalkDestination.reset();
    unit.CharaParam->GetExcep().CharaDeathRemoveAllSkill();
    unit.AnimationState->PlayState(animation);
    unit.Animator->ResumeAnimation();
    unit.PauseOnAction();
}

} // namespace

void BattleEndState::Enter(BattlePlayView& view) {
    isEndAnimation_ = m_isWaitShown = false;
    isMessengerResponsed_ = std::make_shared<bool>(false);
    BattlePlayState::Enter(view);
}

Engine::Routine BattleEndState::Play(BattlePlayView& view) {
    co_await PlayEnd(view);
    isEndAnimation_ = true;
}

void BattleEndState::Send(BattlePlayView& view) {
    view.SendBattleResult(m_status, [isResponsed = isMessengerResponsed_] { *isResponsed = true; });
}

void BattleEndState::Execute(BattlePlayView& view) {
    if (!isEndAnimation_) return;
    const bool hasReplied = *isMessengerResponsed_;
    if (!hasReplied) {
        if (!m_isWaitShown) {
            m_isWaitShown = true;
            LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        }
        return;
    }
    view.PlayCtr->ChangeState(BattlePlayStateName::None);
    view.ToBattleResult(m_status);
}

void BattleEndState::ShowDefeat(BattlePlayView& view) {
    for (const CharacterRef& unit : view.CharaList->GetStandingArmies()) Pose(*unit, "lose");
    for (const CharacterRef& enemy : view.CharaList->GetAliveEnemies()) Pose(*enemy, "win");
}

Engine::Routine BattleWinState::PlayEnd(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    co_await Engine::Seconds(1);

    view.ChangeGameSpeed(BattleSpeedFactor::Default, /*isSave=*/true);
    BattlePlayBaseView::BattlePlayStatus = BattleState::Win;
    screen.PlayWinVoice();
    for (const CharacterRef& unit : view.CharaList->GetStandingArmies()) {
        Pose(*unit, "win");
        if (BattleUtils::IsArmy(*unit)) view.Commands->SkillUiPopupReset(unit->posIndex);
    }
    Send(view);
    view.PlayManageView->SetItemBoxReset();
    co_await Engine::Seconds(1);

    screen.StopBgm();
    screen.PlaySe(Core::SeType::BattleWin);
    const AwaitableCallback seen;
    screen.PlayEndAnimation(BattleEnd::Win, seen);
    co_await seen.Wait();
    constexpr float LettersGather = 0.3f, LettersStay = 0.5f;
    co_await Engine::Seconds(LettersGather + LettersStay);
}

Engine::Routine BattleLoseState::PlayEnd(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    Send(view);
    screen.StopBgm();
    screen.PlaySe(Core::SeType::BattleLose);
    ShowDefeat(view);
    const int32_t secondsLeft = view.Clock->BattleTotalTime();
    const bool isTimeUp = secondsLeft < 1;
    const AwaitableCallback seen;
    screen.PlayEndAnimation(isTimeUp ? BattleEnd::Time : BattleEnd::Lose, seen);
    co_await seen.Wait();
}

Engine::Routine BattleRetireState::PlayEnd(BattlePlayView& view) {
    BattleScreen& screen = BattleScreen::Current();
    Send(view);
    screen.StopBgm();
    screen.PlaySe(Core::SeType::BattleLose);
    view.ChangeGameSpeed(BattleSpeedFactor::Default, /*isSave=*/true);
    ShowDefeat(view);
    const AwaitableCallback seen;
    screen.PlayEndAnimation(BattleEnd::Retire, seen);
    co_await seen.Wait();
}

} // namespace Gui::Battle
