#include "battle/flow/BattlePlayView.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/BattlePlayController.h"
#include "battle/flow/BattleStorage.h"
#include "battle/flow/EventBossWaveController.h"
#include "battle/flow/PvpRoundWaveController.h"
#include "battle/flow/results/IBattleResultHandler.h"
#include "battle/hud/AutoModeController.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/hud/BattleUIController.h"
#include "battle/hud/BattleVoiceManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleCharaActionManager.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/CharacterLoadUtils.h"
#include "battle/units/EffectStorage.h"
#include "battle/units/SkillCommands.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Battle {

COMPONENT_TYPE(BattleUpdateController, Engine::Component);
COMPONENT_TYPE(BattlePlayBaseView, Engine::Component, FIELD("SpriteBackGroud", SpriteBackGroud),
               CHILD_PATH("BattleField/Effects/Hit"), CHILD_PATH("BattleField/Effects/Help"),
               CHILD_PATH("BattleField/Effects/Item"), CHILD_PATH("BattleField/Effects/Attack"),
               CHILD_PATH("BattleField/Effects/Status"), CHILD_PATH("BattleField/Effects/Other"),
               CHILD_PATH("BattleField/MainArmies"), CHILD_PATH("BattleField/SupArmies"),
               CHILD_PATH("BattleField/Enemies"), CHILD_PATH("FieldCamera"), CHILD_PATH("UICamera"),
               CHILD_PATH("UICanvas/BattleUI"));
COMPONENT_TYPE(BattlePlayView, BattlePlayBaseView);
COMPONENT_TYPE(BattlePlayRoot, Engine::Component, FIELD("View", View));

void BattleUpdateController::Init(BattlePlayView& view) {
    view_ = view;
    isActive = true;
}

void BattleUpdateController::OnUpdate() {
    if (view_ && isActive) view_->UpdateProcess();
}

void BattlePlayRoot::OnStart() {
    View->Init();
}

BattlePlayBaseView::BattlePlayBaseView() = default;
BattlePlayBaseView::~BattlePlayBaseView() {
    BattlePlayStatus = BattleState::None; // otherwise the next battle would seem to have begun already
}

void BattlePlayBaseView::InitCanvas() {
    BattlePlayStatus = BattleState::None;
    BattleField = Host().Find("BattleField");
    const Node effects = BattleField->Find("Effects");
    BattleHitRoot = effects->Find("Hit");
    BattleHelpRoot = effects->Find("Help");
    BattleItemRoot = effects->Find("Item");
    BattleAttackRoot = effects->Find("Attack");
    BattleExcpRoot = effects->Find("Status");
    BattleEffectRoot = effects->Find("Other");
    ArmiesRoot = BattleField->Find("MainArmies");
    ArmiesSupRoot = BattleField->Find("SupArmies");
    EnemiesRoot = BattleField->Find("Enemies");
    CameraController = Host().Find("FieldCamera")->GetComponent<BattleCameraController>();
    UiController = Host().Find("UICanvas/BattleUI")->GetComponent<BattleUIController>();
    UpdateController = Host().GetComponent<BattleUpdateController>();
}

void BattlePlayView::Init() {
    PlayManageSingleton& battle = PlayManageSingleton::Instance();
    PlayManageView = Engine::MakePtr<BattlePlayManagerView>(*this);
    resultHandler = ResultHandlerFactory::CreateResultHandler(battle.BattleDataModelInfo->BattleType, *this);
    InitCanvas();
    CharacterBase::ArmySkilling = false;
    GameSpeed = BattleSpeedFactor::Default;
    CharacterLoadUtils::ResetCharacterLoadUtils(); // the places in the formation are assigned anew

    battle.GetBattlePlayerInfo(/*isGetNew=*/true); // records the player's level before the battle
    BattleDataModelInfo = battle.BattleDataModelInfo;
    BattleProgressInfo = battle.BattleProgressInfo;
    BattleStageModel = BattleStorage::Instance().GetBattleStageData(*BattleDataModelInfo);
    BattleDeckModel = BattleStorage::Instance().GetBattleUserDeckData(*BattleDataModelInfo);

    WaveCtr = CreateWaveController();
    CharaList = Engine::MakePtr<BattleCharacterList>(ArmiesRoot, ArmiesSupRoot, EnemiesRoot, WaveCtr);
    constexpr int32_t FirstRound = 0, NoRounds = -1;
    CharaList->SetAssetBundleList(*BattleStageModel, *BattleDeckModel, *this,
                                  battle.IsRoundBattle() ? FirstRound : NoRounds);
    AutoMode = Engine::MakePtr<AutoModeController>();
    Commands = Engine::MakePtr<SkillCommands>(*this);
    Clock = Engine::MakePtr<BattleClock>();
    EffectCtr = Engine::MakePtr<EffectStorage>(*this);
    PlayCtr = Engine::MakePtr<BattlePlayController>(*this);
    LoadAssetBundles();
}

Engine::Ptr<WaveController> BattlePlayView::CreateWaveController() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (battle.IsRoundBattle()) return Engine::MakePtr<PvpRoundWaveController>(*this);
    if (battle.IsEventBossBattle()) return Engine::MakePtr<EventBossWaveController>(*this);
    return Engine::MakePtr<WaveController>(*this);
}

// Battles with several decks first load the bundles of all of them.
void BattlePlayView::LoadAssetBundles() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    const auto load = [this] { CharaList->BattleAssetBundelDownLoad([this] { Begin(); }); };
    if (!battle.IsRoundBattle() && !battle.IsEventBossBattle()) return load();
    BattleUserCharacters characters = BattleDeckModel->MainCharacters;
    characters.insert(characters.end(), BattleStageModel->PVPEnemyDeck.begin(),
                      BattleStageModel->PVPEnemyDeck.end());
    CharaList->PreloadCharacterAssetBundles(characters, load);
}

void BattlePlayView::Begin() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    Clock->InitRestTime(BattleStageModel->BattlePlayTime);
    if (UiController) UiController->BattleUIInit(*this);
    CharaList->LoadStageData(*this);
    SpriteBackGroud->Host().SetLocalScale(battle.GetBackgroundScale());

    constexpr int32_t FirstDeck = 0; // the others follow in later rounds, or after a defeat
    CharaList->InitMainArmies(*this, battle.IsDungeon() ? BattleDeckModel->MainCharacters
                                                        : BattleDeckModel->GetMainCharacters(FirstDeck));
    CharaList->InitSupArmies(*this, BattleDeckModel->SupCharacters);
    if (battle.IsPvp())
        CharaList->InitPVPEnemies(*this, BattleStageModel->GetPVPEnemyDeck(FirstDeck));
    else
        CharaList->InitEnemies(*this, BattleStageModel->WavesDeck);
    VoiceManager = Engine::MakePtr<BattleVoiceManager>(CharaList->GetMainAliveArmies());
    Commands->InitCommandMemberInfo();
    BattleScreen::Current().InitCommandMemberInfo();

    // The loading window may stay open for a while to show a hint. The battle starts as it closes, so that
    // nobody walks in unseen.
    const auto start = [view = Engine::Ref(this)] {
        if (!view) return;
        view->UpdateController->Init(*view);
        view->PlayCtr->ChangeState(BattlePlayStateName::GameStart);
    };
    if (const auto loading = LoadingViewManager::Instance())
        loading->BattleCloseLoadingWindow(start);
    else
        start();
}

void BattlePlayView::UpdateProcess() {
    PlayCtr->UpdateProcess();
    if (!UpdateController->IsActive()) return; // the battle has just ended
    for (const CharacterRef& unit : CharaList->GetWaveInAliveCharacters()) unit->UpdateProcess();
    WaveCtr->CheckBattleStatus();
    PlayManageView->ActionManager().ActionUpdate();
}

void BattlePlayView::Win() {
    PlayCtr->ChangeState(BattlePlayStateName::Win);
}
void BattlePlayView::Lose() {
    PlayCtr->ChangeState(BattlePlayStateName::Lose);
}
void BattlePlayView::Retire() {
    PlayCtr->ChangeState(BattlePlayStateName::Retire);
}

void BattlePlayView::ProcessTimeUp() {
    BattleScreen::Current().StopAllAction();
    const bool isWon = CharaList->GetArmyTotalHpRate() > CharaList->GetEnemyTotalHpRate();
    BattlePlayStatus = isWon ? BattleState::Win : BattleState::Lose;
    if (isWon)
        Win();
    else
        Lose();
}

void BattlePlayView::UpdateTotalHp() {
    BattleScreen::Current().UpdatePlayerBattleUI(CharaList->GetArmyTotalHpRate(),
                                                 CharaList->GetEnemyTotalHpRate());
}

void BattlePlayView::ChangeGameSpeed(BattleSpeedFactor speed, bool isSave) {
    if (isSave) GameSpeed = speed;
    Engine::Clock::SetTimeScale(static_cast<float>(speed));
}

void BattlePlayView::ResetGameSpeed() {
    ChangeGameSpeed(GameSpeed, /*isSave=*/false);
}

void BattlePlayView::SendBattleResult(Core::BattleResultStatus status, std::function<void()> onSuccess) {
    resultHandler->SendResult(status, onSuccess, [view = Engine::Ref(this), status, onSuccess] {
        if (view) view->StartRoutine(view->SendBattleResultForRetry(status, onSuccess));
    });
}

Engine::Routine BattlePlayView::SendBattleResultForRetry(Core::BattleResultStatus status,
                                                         std::function<void()> onSuccess) {
    constexpr float RetryDelay = 1;
    co_await Engine::Seconds(RetryDelay);
    SendBattleResult(status, onSuccess);
}

// Leaving the battle

void BattlePlayView::ToBattleResult(Core::BattleResultStatus status) {
    Leave();
    resultHandler->TransferResultScene(status);
}

void BattlePlayView::ToHome() {
    Leave();
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    const char* scene = LoadSceneConst::QUEST;
    if (battle.IsPvp())
        scene = LoadSceneConst::PVP;
    else if (battle.IsDungeon())
        scene = LoadSceneConst::DUNGEON;
    else if (battle.IsRaidBattle())
        scene = LoadSceneConst::RAID_TOP;
    LoadSceneHelper::Instance()->LoadSceneWithLoading(scene, SceneLoadType::LoadAsync,
                                                      SceneLoadModel::Single);
}

void BattlePlayView::ToTitle() {
    Leave();
    LoadSceneHelper::ReturnToTitle();
}

void BattlePlayView::Leave() {
    SetInactiveAndStopAllState();
    UnloadAllBattleResources();
}

void BattlePlayView::SetInactiveAndStopAllState() {
    UpdateController->SetInactive();
    CharaList->StopAllState();
    PlayCtr->StopProcess(*this);
    StopAllRoutines();
    Engine::Tweens::KillOf(*this); // the slow motion of the last blow
    ChangeGameSpeed(BattleSpeedFactor::Default, /*isSave=*/true);
}

void BattlePlayView::UnloadAllBattleResources() {
    if (BattleField) {
        BattleField->SetActive(false); // stops the attacks now, not at the end of the frame
        BattleField->Destroy();
    }
    CharaList->AssetBundleList.clear();
    BattleScreen::Current().BattleEndResetSound();
    AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
    AssetbundleHelper::Instance()->UnloadAssetWithIgnoreAsset();
    // In the tutorial, the result scene still needs the battle's sounds.
    if (Core::Library<CoreManager::User::UserManager>()->IsCompleteTutorial())
        Core::Sound::SoundManager::Instance()->UnloadAllSound();
    if (VoiceManager) VoiceManager->Dispose();
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui::Battle
