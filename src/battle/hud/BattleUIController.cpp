#include "battle/hud/BattleUIController.h"

#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/flow/PlayerBattleUI.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/BattleHudScreen.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/Log.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/animation/AnimatorEventReceiver.h"

namespace Gui::Battle {

using Core::ComponentUtils;

COMPONENT_TYPE(BattleUIController, BattleUIBaseController, FIELD("boxes", m_boxes), FIELD("waves", m_waves),
               FIELD("waveCaption", m_waveCaption), FIELD("firstFight", m_firstFight));

namespace {

void SetText(Engine::Ref<Engine::SceneObject> label, std::string text) {
    label->GetComponent<Engine::Label>()->SetText(std::move(text));
}

void SetAllActive(const std::vector<Engine::Ref<Engine::SceneObject>>& parts, bool isActive) {
    for (const auto& part : parts) part->SetActive(isActive);
}

} // namespace

BattleUIController::BattleUIController() = default;
BattleUIController::~BattleUIController() = default;

void BattleUIController::BattleUIInit(BattlePlayView& playView) {
    InitUIBase(playView);
    m_screen = std::make_unique<BattleHudScreen>(playView, *this);
    BattleScreen::SetCurrent(*m_screen, *this);

    const auto listen = [this](Engine::Ref<Engine::Button> button, void (BattleUIBaseController::*action)()) {
        UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this, [this, action] {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
            (this->*action)();
        });
    };
    listen(Auto, &BattleUIController::OnClickAuto);
    listen(Speed, &BattleUIController::OnClickSpeed);
    listen(Setting, &BattleUIController::OnClickSetting);
    listen(Stoping, &BattleUIController::OnClickStoping);
    listen(SoundAction, &BattleUIController::OnClickSound);
    listen(SkipAction, &BattleUIController::OnClickSkip);
    listen(RetireAction, &BattleUIController::OnClickRetireOpen);
    InitSavedSettings();

    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (battle.IsRaidBattle())
        InitRaidUi();
    else if (battle.IsPvp())
        InitPVPUi();
    else if (battle.IsDungeon())
        SetAllActive(m_boxes, false);
    else if (battle.IsEventBossBattle())
        InitBossUi();
    else if (playView.BattleDataModelInfo->BattleType == Core::BattleTypeState::Tutorial)
        InitTutoriaUi();
    Engine::Log::Debug("-- BattleUIInit --");
    UpdateTimeUi();
}

// Differences between the types of battles

void BattleUIController::InitRaidUi() {
    SetAllActive(m_boxes, false);
    InitBossUi();
}

// Nearly all bosses come in a single wave.
void BattleUIController::InitBossUi() {
    m_waveCaption->SetActive(false);
    SetAllActive(m_waves, PlayView->WaveCtr->GetMaxWave() > 1);
}

void BattleUIController::InitPVPUi() {
    SetAllActive(m_boxes, false);
}

// In the tutorial, auto mode and retreat are disabled.
void BattleUIController::InitTutoriaUi() {
    SetAllActive(m_firstFight, true);
    const auto grey = [](Engine::Ref<Engine::SceneObject> picture) {
        if (const auto image = ComponentUtils::SafeGetComponent<Engine::Image>(picture))
            image->SetMaterial(Engine::Material::Greyscale);
    };
    grey(Auto->Host().Find("Off/Image"));
    Auto->SetInteractable(false);
    ShowSwitch(RetireAction, true);
    grey(RetireAction->Host().Find("On"));
    RetireAction->SetInteractable(false);
}

// Clock, waves, boxes

void BattleUIController::OnUpdate() {
    if (!PlayView) return;
    const int32_t time = PlayView->Clock->BattleTotalTime();
    if (time == m_shownTime) return;
    m_shownTime = time;
    UpdateTimeUi();
}

void BattleUIController::UpdateTimeUi() {
    const int32_t time = PlayView->Clock->BattleTotalTime();
    SetText(TransGameTime, Engine::Format("{0:d2}:{1:d2}", time / 60, time % 60));
}

void BattleUIController::SetWaveUi(int32_t wave, int32_t maxWave) {
    SetText(TransGameWave, Engine::Format("{0:d1}/{1:d1}", wave, maxWave));
    if (wave < 2) return; // the first wave has no banner of its own
    const std::string current = Engine::Format("Wave{0}_{1}", wave, maxWave);
    for (const char* banner : {"Wave2_2", "Wave2_3", "Wave3_3"})
        ComponentUtils::SetActiveTransform(WaveAnim->Host().Find(banner), banner == current);
}

void BattleUIController::SetBoxUi() {
    SetText(TransGameBox, std::to_string(++PlayView->WaveCtr->MCurrentBox));
}

void BattleUIController::SetComboUi(int32_t count) {
    constexpr int32_t Shortest = 2, Longest = 5; // there is a picture for each of these
    if (count < Shortest || count > Longest) return;
    for (int32_t number = Shortest; number <= Longest; ++number)
        ComponentUtils::SetActiveTransform(TransGameCombo->Find("SkillCombo" + std::to_string(number)),
                                           number == count);
    TransGameCombo->GetComponent<Engine::Animator>()->Play("SkillCombo");
}

void BattleUIController::SetSupportUi(bool isShown) {
    if (isShown == m_isSupportShown) return;
    m_isSupportShown = isShown;
    SupportAnim->GetAnimator().Play(isShown ? "Play" : "Stop");
}

void BattleUIController::SetSkillUI(bool isEnable) {
    Setting->SetEnabled(isEnable);
}

void BattleUIController::StopAllAction() {
    Auto->SetEnabled(false);
    Speed->SetEnabled(false);
    Setting->SetEnabled(false);
}

BattleUIController::Animation BattleUIController::LoadEndAnim(const std::string& name) {
    const auto animation = Engine::Resources::Load<Engine::ObjectTemplate>("Battle/Animation/" + name);
    return animation->Make(animationParent).GetComponent<Utils::AnimatorEventReceiver>();
}

// Player battles

void BattleUIController::UpdatePlayerBattleUI(float playerGaugeRate, float enemyGaugeRate) {
    if (!playerBattleUI) return;
    playerBattleUI->UpdatePlayerGauge(playerGaugeRate);
    playerBattleUI->UpdateEnemyGauge(enemyGaugeRate);
}

void BattleUIController::AddWin(bool isPlayer) {
    if (!playerBattleUI) return;
    isPlayer ? playerBattleUI->AddWinToPlayer() : playerBattleUI->AddWinToEnemy();
}

} // namespace Gui::Battle
