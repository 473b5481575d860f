#include "battle/result/BattleResultRoot.h"

#include "battle/result/BattleResultView.h"
#include "battle/session/PlayManageSingleton.h"
#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/draw/Image.h"
#include "engine/draw/Picture.h"
#include "engine/text/Format.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Battle {

COMPONENT_TYPE(BattleResultRoot, Core::BaseBehaviour, FIELD("background", m_backgroundImage),
               FIELD("quest", m_questView), FIELD("pvp", m_pvpView), FIELD("dungeon", m_dungeonView),
               FIELD("confetti", m_confetti));

using Core::BattleResultStatus;
using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Tips::TipsParam;

namespace {

BattleResultStatus Outcome() {
    return PlayManageSingleton::Instance().BattleResultStatus;
}

SeType JingleOf(BattleResultStatus outcome) {
    return outcome == BattleResultStatus::WIN ? SeType::JngBattleResultWin : SeType::JngBattleResultLose;
}

// Returns the topic of the loading screen's hint. Quests load too quickly for a hint to be read.
TipsParam GetTipsParam() {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    if (!battle.IsPvp() && !battle.IsDungeon()) return TipsParam::None;
    switch (battle.BattleResultStatus) {
    case BattleResultStatus::WIN:
        return TipsParam::Win;
    case BattleResultStatus::LOSE:
        return TipsParam::Lose;
    case BattleResultStatus::RETIRE:
        return TipsParam::Retire;
    default:
        return TipsParam::None;
    }
}

bool IsCompleteTutorial() {
    return Core::Library<CoreManager::User::UserManager>()->IsCompleteTutorial();
}

} // namespace

BattleResultViewBase& BattleResultRoot::View() const {
    const PlayManageSingleton& battle = PlayManageSingleton::Instance();
    return battle.IsPvp() ? *m_pvpView : battle.IsDungeon() ? *m_dungeonView : *m_questView;
}

void BattleResultRoot::OnStart() {
    BattleDataModel& battle = *PlayManageSingleton::Instance().BattleDataModelInfo;
    // Shown until SetResultViewBackGround() has loaded a picture, and for good if there is none.
    if (const auto ground = std::exchange(battle.Ground, nullptr)) m_backgroundImage->SetSprite(ground);

    const Callback goOn = IfAlive([this] { SetResultViewBackGround(); });
    if (!IsCompleteTutorial()) return goOn(); // the tutorial's sounds are already loaded
    SoundManager::Instance()->LoadInGameSoundData(AssetBundleNameConst::AssetName_Sound_InGame_Se_Result,
                                                  goOn);
}

// Called once the background has loaded or failed to load. The loading window stays open until its hint has
// been up long enough.
Engine::Routine BattleResultRoot::Begin() {
    co_await Engine::Seconds(LoadingViewManager::Instance()->tipsWaitKeepTime());
    LoadingViewManager::Instance()->CloseLoadingWindow();
    const bool isWon = Outcome() == BattleResultStatus::WIN;
    m_confetti->SetActive(isWon);
    SoundManager::Instance()->PlaySe(JingleOf(Outcome()), /*loop=*/isWon);
    View().Host().SetActive(true);
    View().OnViewShow(*this);
}

void BattleResultRoot::SetResultViewBackGround() {
    const Callback begin = IfAlive([this] { StartRoutine(Begin()); });
    const int32_t background = PlayManageSingleton::Instance().BattleDataModelInfo->battleBg;
    const std::string name = Engine::Format(AssetBundleNameConst::AssetName_BattleBg, background);
    const std::string bundle = background == 0 ? std::string() : name; // without a background, loading fails
    AssetbundleHelper::Instance()->GetLargeAsset<Engine::Picture>(
        bundle, name,
        [self = Engine::Ref(this), begin](const auto& picture) {
            if (self && picture) self->m_backgroundImage->SetSprite(picture);
            begin();
        },
        begin);
}

void BattleResultRoot::Leave(const std::string& sceneName) {
    if (m_isLeaving) return;
    m_isLeaving = true;
    LoadingViewManager::Instance()->ActiveLoadingWindowWithParams(
        LoadingWindowType::SceneLoading, GetTipsParam(), [sceneName] {
            AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
            AssetbundleHelper::Instance()->UnloadAssetWithIgnoreAsset();
            SoundManager::Instance()->StopSe(JingleOf(Outcome()));
            const bool isComplete = IsCompleteTutorial();
            if (isComplete) SoundManager::Instance()->UnloadAllSound(); // the tutorial keeps its own
            LoadSceneHelper::Instance()->LoadScene(isComplete ? sceneName : LoadSceneConst::TUTORIAL,
                                                   SceneLoadType::LoadAsync, SceneLoadModel::Single);
            AssetbundleHelper::Instance()->UnloadUnusedAssets();
        });
}

void BattleResultRoot::CloseResultPopup() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading);
    AssetbundleHelper::Instance()->UnloadUnusedAssets();
}

} // namespace Gui::Battle
