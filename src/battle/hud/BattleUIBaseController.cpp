#include "battle/hud/BattleUIBaseController.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/PlayerBattleUI.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/AutoModeController.h"
#include "battle/hud/CommandSelecter.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/storage/Preferences.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/ComponentUtils.h"
#include "framework/sound/SoundManager.h"
#include "player/PlayerModel.h"
#include "player/UserInfoModel.h"
#include "texts/BattleMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/animation/AnimatorEventReceiver.h"

namespace Gui::Battle {

COMPONENT_TYPE(BattleUIBaseController, Engine::Component, FIELD("auto", Auto), FIELD("speed", Speed),
               FIELD("pause", Setting), FIELD("resume", Stoping), FIELD("sound", SoundAction),
               FIELD("cutins", SkipAction), FIELD("retire", RetireAction), FIELD("pauseButton", SettionPopup),
               FIELD("pauseShade", ClosePopup), FIELD("pauseMenu", MenuPopup),
               FIELD("numbers", DamageNormalYellowTF), FIELD("strongNumbers", DamageAdvanceRedTF),
               FIELD("weakNumbers", DamageDisAdvanceBlueTF), FIELD("start", StartAnim),
               FIELD("wave", WaveAnim), FIELD("next", NextAnim), FIELD("support", SupportAnim),
               FIELD("boss", BossAnim), FIELD("skill", ArmySkillAnim), FIELD("bossSkill", BossSkillAnim),
               FIELD("ends", animationParent), FIELD("time", TransGameTime),
               FIELD("waveNumber", TransGameWave), FIELD("boxAmount", TransGameBox),
               FIELD("combo", TransGameCombo), OPTIONAL_FIELD("players", playerBattleUI));

namespace {

constexpr int32_t CutinsOff = 1, CutinsOn = 2; // as saved; 0, for never saved, also means on

void SavePreference(std::string_view key, int32_t value) {
    Engine::Preferences::Current().SetInteger(key, value);
    Engine::Preferences::Current().Save();
}

} // namespace

void BattleUIBaseController::InitUIBase(BattlePlayView& battleView) {
    PlayView = battleView;
    BattleCommand = Host().GetComponent<CommandSelecter>();
    BattleCommand->InitCommandSelecter(battleView, Host());
}

void BattleUIBaseController::ShowSwitch(Engine::Ref<Engine::Button> button, bool isOn) {
    Core::ComponentUtils::SetActiveTransform(button->Host().Find("On"), isOn);
    Core::ComponentUtils::SetActiveTransform(button->Host().Find("Off"), !isOn);
}

// Saved settings

// Sets the opposite of each saved setting, as the clicks simulated below will toggle it.
void BattleUIBaseController::InitSavedSettings() {
    const Engine::Preferences& saved = Engine::Preferences::Current();
    const bool isFast = saved.GetInteger(BattleSpeedUp) == static_cast<int32_t>(BattleSpeedFactor::Fast);
    PlayView->SetGameSpeed(isFast ? BattleSpeedFactor::Default : BattleSpeedFactor::Fast);
    const bool isAuto = saved.GetInteger(BattlePlayAuto) == static_cast<int32_t>(AutoType::AutoAttack);
    PlayView->AutoMode->Current = isAuto ? AutoType::Manual : AutoType::AutoAttack;
    SkipIsActive = saved.GetInteger(BattleSkipOn) == CutinsOff; // true shows cut-ins, despite its name

    OnClickAuto();
    OnClickSpeed();
    OnClickSkip();
}

void BattleUIBaseController::OnClickAuto() {
    AutoType& mode = PlayView->AutoMode->Current;
    mode = mode == AutoType::Manual ? AutoType::AutoAttack : AutoType::Manual;
    ShowSwitch(Auto, mode == AutoType::AutoAttack);
    SavePreference(BattlePlayAuto, static_cast<int32_t>(mode));
}

void BattleUIBaseController::OnClickSpeed() {
    const BattleSpeedFactor speed = PlayView->GameSpeed == BattleSpeedFactor::Default
                                        ? BattleSpeedFactor::Fast
                                        : BattleSpeedFactor::Default;
    ShowSwitch(Speed, speed == BattleSpeedFactor::Fast);
    PlayView->SetGameSpeed(speed);
    if (Engine::Clock::TimeScale() > 0) PlayView->ResetGameSpeed(); // otherwise it applies after the pause
    SavePreference(BattleSpeedUp, static_cast<int32_t>(speed));
}

void BattleUIBaseController::OnClickSkip() {
    SkipIsActive = !SkipIsActive;
    ShowSwitch(SkipAction, SkipIsActive);
    SavePreference(BattleSkipOn, SkipIsActive ? CutinsOn : CutinsOff);
}

void BattleUIBaseController::OnClickSound() {
    SoundIsActive = !SoundIsActive;
    ShowSwitch(SoundAction, SoundIsActive);
    if (SoundIsActive) return BattleEndResetSound(); // restores the volumes saved below
    Core::Sound::SoundManager& sounds = *Core::Sound::SoundManager::Instance();
    BattleSoundChange = true;
    BattleSoundBgm = sounds.BgmVolume();
    BattleSoundSe = sounds.SeVolume();
    sounds.SetBgmVolume(0);
    sounds.SetSeVolume(0);
}

void BattleUIBaseController::BattleEndResetSound() {
    const auto sounds = Core::Sound::SoundManager::Instance();
    if (!std::exchange(BattleSoundChange, false) || !sounds) return;
    sounds->SetBgmVolume(BattleSoundBgm);
    sounds->SetSeVolume(BattleSoundSe);
}

// Pause

void BattleUIBaseController::ShowMenu(bool isOpen) {
    Core::ComponentUtils::SetActiveTransform(SettionPopup, !isOpen);
    Core::ComponentUtils::SetActiveTransform(ClosePopup, isOpen);
    Core::ComponentUtils::SetActiveTransform(MenuPopup, isOpen);
}

void BattleUIBaseController::OnClickSetting() {
    const BattleState state = BattlePlayBaseView::BattlePlayStatus;
    const bool isDecided =
        state == BattleState::Win || state == BattleState::Lose || state == BattleState::Discontinue;
    if (isDecided || !PlayView->CharaList->IsAliveWaveEnemies()) return;
    PlayView->ChangeGameSpeed(BattleSpeedFactor::Stop, /*isSave=*/false);
    ShowMenu(true);
}

void BattleUIBaseController::OnClickStoping() {
    PlayView->ResetGameSpeed();
    ShowMenu(false);
}

// Retreat

void BattleUIBaseController::OnClickRetireOpen() {
    if (RetireIsOpen) return;
    RetireIsOpen = true;
    Stoping->SetEnabled(false);
    ShowSwitch(RetireAction, false);

    if (const int32_t seconds = RetreatLockTime(); seconds > 0)
        CallRetireDisablePopup(Engine::Format(MessageConstants::BattleDungeonDisableRetireMessage, seconds));
    else
        CallRetireConfirmPopup(RetireMessage());
}

// In the labyrinth, retreat is locked at first. Returns the whole lock time then, not what is left of it.
int32_t BattleUIBaseController::RetreatLockTime() const {
    PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (!battle.IsDungeon() || PlayView->WaveCtr->MCurrentWave != 1) return 0;
    const int32_t lockTime = battle.GetBattlePlayerInfo(/*isGetNew=*/false).UserInfo->DungeonRetireTime();
    const int32_t remaining = PlayView->Clock->BattleTotalTime();
    const int32_t elapsed = PlayView->BattleStageModel->BattlePlayTime - remaining;
    return elapsed < lockTime ? lockTime : 0;
}

std::string BattleUIBaseController::RetireMessage() const {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (battle.IsPvp()) return MessageConstants::BattlePVPRetireMessage;
    if (battle.IsDungeon()) return MessageConstants::BattleDungeonRetireMessage;
    if (battle.IsRaidBattle()) return MessageConstants::BattleRaidRetireMessage;
    if (battle.IsEventBossBattle()) return MessageConstants::BossBattleRetireMessage;
    return MessageConstants::BattleRetireMessage;
}

void BattleUIBaseController::CallRetireConfirmPopup(const std::string& message) {
    const Engine::Ref<BattleUIBaseController> self(this);
    AlertPopupManager::Ask(message, {.Title = "撤退確認",
                                     .Then = [self] { self->RetireYesAction(); },
                                     .Otherwise = [self] { self->RetireNoAction(); },
                                     .ByButtonOnly = true});
}

void BattleUIBaseController::CallRetireDisablePopup(const std::string& message) {
    const Engine::Ref<BattleUIBaseController> self(this);
    AlertPopupManager::Show(message, {.Button = MessageConstants::Button_Confirm,
                                      .Then = [self] { self->RetireNoAction(); },
                                      .ByButtonOnly = true});
}

void BattleUIBaseController::RetireYesAction() {
    if (PlayView->WaveCtr->WaveLoadOver) return RetireNoAction(); // the fight was decided meanwhile
    BattlePlayBaseView::BattlePlayStatus = BattleState::Discontinue;
    PlayView->WaveCtr->WaveLoadOver = true;
    ShowMenu(false);
    PlayView->Retire();
}

void BattleUIBaseController::RetireNoAction() {
    ShowSwitch(RetireAction, true);
    RetireIsOpen = false;
    Stoping->SetEnabled(true);
}

} // namespace Gui::Battle
