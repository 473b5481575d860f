#include "features/home/widgets/MoveSceneHelper.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/ProgramWide.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/home/widgets/ArenaTopPreview.h"
#include "features/home/widgets/ConfirmExchangePlaceWindowView.h"
#include "features/home/widgets/MenuButton.h"
#include "features/home/widgets/QuestTopPreview.h"
#include "features/mission/MissionManager.h"
#include "features/present/PresentManager.h"
#include "features/quest/QuestManager.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/HomeShopPurchaseLimitPackView.h"
#include "features/town/TownManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EventSystemUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Screens.h"
#include "ui/buttons/LockedHint.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(MoveSceneHelper, Core::BaseBehaviour, FIELD("canvas", m_canvas),
               FIELD("content", m_offsetCanvasGroup), FIELD("mask", m_screenMask),
               FIELD("present", m_presentButton), FIELD("quest", m_questButton),
               FIELD("mission", m_missionButton), FIELD("arena", m_arenaButton),
               FIELD("character", m_charaButton), FIELD("gacha", m_gachaButton),
               FIELD("exchange", m_exchangeButton), FIELD("blacksmith", m_blacksmithButton),
               FIELD("expedition", m_expeditionButton), FIELD("expeditionLock", m_expeditionLockImage),
               FIELD("toHome", m_toHomeButton), FIELD("close", m_closeButton),
               FIELD("battlePass", m_battlePassButton), FIELD("battlePassImage", m_battlePassImage),
               FIELD("questSelector", m_questTopPreview), FIELD("arenaSelector", m_arenaTopPreview),
               FIELD("exchangePlaces", m_exchangePlaces));

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Expedition::ExpeditionManager;
using CoreManager::Town::FacilityType;

namespace {

bool IsFinishedTutorial() {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    return users && users->GetPlayer().IsFinishedTutorial();
}

bool HaveCurrentBuilding(FacilityType type) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    return town && !town->GetUserFacilityByType(type).empty();
}

// Updates the badges while the menu is open, as replies may change them.
Engine::Subscription& BadgeTimer() {
    static Engine::ProgramWide<Engine::Subscription> s_timer;
    return s_timer.Get();
}

bool IsAnyStoryQuestNew() {
    const auto quests = Core::Library<CoreManager::Quest::QuestManager>();
    return quests && std::ranges::any_of(quests->GetUserQuestDataListByCategory(
                                             Core::QuestCategory::Normal, Core::QuestDifficulty::Normal),
                                         [](const auto& quest) { return quest->IsNew(); });
}

bool IsAnyPresentWaiting() {
    const auto presents = Core::Library<CoreManager::Present::PresentManager>();
    return presents && !presents->GetReceiveableUserPresents(/*descending=*/false).empty();
}

} // namespace

void MoveSceneHelper::Initialize(Callback next) {
    const auto open = [this] {
        const bool isOpenAtHome = m_canvas->IsActiveSelf() && !m_screenMask->IsActiveSelf();
        if (isOpenAtHome) return Refresh(); // it was opened when home began to load
        Open(/*activeMask=*/false);
        SetActiveCloseButton(false);
    };
    if (m_initialized) return open(); // `next` only belongs to the first call
    m_initialized = true;
    LoadImages([this, open, next = std::move(next)] {
        if (!m_initialized) return; // the game has returned to the title
        open();
        if (next) next();
    });
}

void MoveSceneHelper::LoadImages(const Callback& next) {
    LoadImagesFrom(0, next);
}

void MoveSceneHelper::LoadImagesFrom(size_t index, const Callback& next) {
    const std::vector<Engine::Ref<MenuButton>> buttons =
        Host().GetComponentsBelow<MenuButton>(/*withHidden=*/true);
    if (index == buttons.size()) return next();
    buttons.at(index)->LoadPictures([this, index, next] { LoadImagesFrom(index + 1, next); });
}

void MoveSceneHelper::Uninitialize() {
    m_initialized = false;
    m_OnGotoOtherScene = {};
    SetButttonLock(false); // the next player may have finished the tutorial
    m_questTopPreview->Hide();
    m_arenaTopPreview->Hide();
    m_exchangePlaces->CloseImmediately();
    m_battlePassImage->SetSprite(nullptr);
    for (const Engine::Ref<MenuButton>& button : Host().GetComponentsBelow<MenuButton>(/*withHidden=*/true))
        button->ReleasePictures();
}

void MoveSceneHelper::Open(bool activeMask) {
    m_openAnimation.Kill();
    // Otherwise the quest screen would open at the quest played last.
    Core::DataManager::Instance().RemoveData(Core::DataTransferKeys::RegistKeyForPrevQuestData);
    m_canvas->SetActive(true);
    m_offsetCanvasGroup->SetAlpha(0);
    m_offsetCanvasGroup->SetInteractable(false);
    UpdateButtonListener(/*isActive=*/false); // until the bar has faded in
    UpdateButtonStatus();
    LoadDynamicImages();
    m_screenMask->SetActive(activeMask);
    SetActiveCloseButton(activeMask);
    m_openAnimation = FadeInCanvas(*m_offsetCanvasGroup, /*delay=*/0, /*fadeTime=*/0.2f, [this] {
        m_offsetCanvasGroup->SetInteractable(true);
        UpdateButtonListener(/*isActive=*/true);
        UpdateBadge();
        BadgeTimer().Dispose();
        BadgeTimer() = Engine::Timers::EveryWhileActive(*m_offsetCanvasGroup, /*seconds=*/1,
                                                        [this](int64_t) { UpdateBadge(); });
    });
    SoundManager::Instance()->PlaySe(SeType::Popup);
}

void MoveSceneHelper::Refresh() {
    UpdateButtonStatus();
    UpdateBadge();
    LoadDynamicImages();
    ShowPacks();
}

void MoveSceneHelper::Close() {
    m_openAnimation.Kill();
    UpdateButtonListener(/*isActive=*/false);
    m_canvas->SetActive(false);
}

void MoveSceneHelper::SetActiveCloseButton(bool isActive) {
    m_closeButton->Host().SetActive(isActive);
    m_toHomeButton->SetActive(isActive);
}

void MoveSceneHelper::SetButttonLock(bool isLock) {
    for (const auto& button :
         {m_questButton, m_exchangeButton, m_charaButton, m_gachaButton, m_expeditionButton})
        button->GetButton().SetInteractable(!isLock);
    m_presentButton->SetActive(!isLock);
    m_missionButton->SetActive(!isLock);
}

void MoveSceneHelper::SetLockHint(const std::string& whatToDo) {
    for (const auto& button : {m_questButton, m_exchangeButton, m_charaButton, m_gachaButton})
        button->Host().GetComponent<LockedHint>()->SetText(whatToDo);
}

Engine::Button& MoveSceneHelper::GachaButton() const {
    return m_gachaButton->GetButton();
}

void MoveSceneHelper::UpdateButtonStatus() {
    const bool isFinished = IsFinishedTutorial();
    for (const Engine::Ref<MenuButton>& button : {m_presentButton, m_missionButton}) {
        button->SetActive(isFinished);
        button->SetOpen(isFinished);
    }
    m_blacksmithButton->SetOpen(HaveCurrentBuilding(FacilityType::Blacksmith));
    m_arenaButton->SetOpen(isFinished && HaveCurrentBuilding(FacilityType::Arena));

    const auto expeditions = Core::Library<ExpeditionManager>();
    const bool isExpeditionOpen = expeditions && expeditions->HasExpeditions();
    m_expeditionButton->SetActive(isFinished && isExpeditionOpen);
    m_expeditionButton->SetOpen(isFinished && isExpeditionOpen);
    m_expeditionLockImage->SetActive(isFinished && !isExpeditionOpen);
    m_expeditionLockImage->SetOpen(false);

    for (const Engine::Ref<MenuButton>& button :
         {m_presentButton, m_missionButton, m_blacksmithButton, m_expeditionButton, m_questButton})
        button->ShowBadge(false);
}

void MoveSceneHelper::UpdateBadge() {
    const bool isFinished = IsFinishedTutorial();
    m_questButton->ShowBadge(isFinished && IsAnyStoryQuestNew());
    m_presentButton->ShowBadge(isFinished && IsAnyPresentWaiting());
    const auto missions = Core::Library<CoreManager::Mission::MissionManager>();
    m_missionButton->ShowBadge(isFinished && missions && missions->IsAnyListedReceivable());
    const auto equipments = Core::Library<CoreManager::Equipment::EquipmentManager>();
    m_blacksmithButton->ShowBadge(isFinished && HaveCurrentBuilding(FacilityType::Blacksmith) && equipments &&
                                  equipments->IsAnyCreated());
    const auto expeditions = Core::Library<ExpeditionManager>();
    m_expeditionButton->ShowBadge(isFinished && expeditions && expeditions->IsAnyBack());
}

void MoveSceneHelper::LoadDynamicImages() {
    ShowBattlePass(false);
    const auto passes = Core::Library<CoreManager::BattlePass::BattlePassManager>();
    const int32_t openPassId = passes ? passes->GetMoveableBattlePassId() : 0;
    if (openPassId == 0 || !IsFinishedTutorial()) return;

    const std::string banner = Engine::Format(AssetBundleNameConst::AssetName_BattlePassBanner, openPassId);
    const bool isLoaded = m_battlePassImage->Sprite() && m_battlePassImage->Sprite()->Name() == banner;
    if (isLoaded) return ShowBattlePass(true);
    const auto showBanner = [this](const Engine::Ptr<Engine::Object>& loaded) {
        m_battlePassImage->SetSprite(std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
        ShowBattlePass(static_cast<bool>(m_battlePassImage->Sprite()));
    };
    Core::IAssetBundles::Current().GetAsset(/*bundle=*/banner, /*asset=*/banner, Engine::Picture::Kind,
                                            showBanner, /*error=*/{});
}

void MoveSceneHelper::ShowBattlePass(bool isShown) {
    m_battlePassButton->Host().SetActive(isShown);
}

void MoveSceneHelper::UpdateButtonListener(bool isActive) {
    for (const auto& button : m_canvas->GetComponentsBelow<Engine::Button>(/*withHidden=*/true))
        button->Clicked.RemoveAll();
    if (!isActive) return;
    const auto leadTo = [this](Engine::Button& button, const char* sceneName) {
        Listen(button, [this, sceneName] { MoveToScene(sceneName); });
    };
    leadTo(*m_battlePassButton, LoadSceneConst::BATTLE_PASS);
    leadTo(m_presentButton->GetButton(), LoadSceneConst::PRESENT);
    Listen(m_questButton->GetButton(), [this] { m_questTopPreview->OpenQuestTop(); });
    leadTo(m_missionButton->GetButton(), LoadSceneConst::MISSION);
    Listen(m_arenaButton->GetButton(), [this] { OpenArenaTop(); });
    leadTo(m_charaButton->GetButton(), LoadSceneConst::BARRACK);
    leadTo(m_gachaButton->GetButton(), LoadSceneConst::GACHA);
    Listen(m_exchangeButton->GetButton(),
           [this] { OpenExchangePlaces([this] { MoveToScene(LoadSceneConst::EXCHANGE); }); });
    leadTo(m_blacksmithButton->GetButton(), LoadSceneConst::BLACKSMITH);
    leadTo(m_expeditionButton->GetButton(), LoadSceneConst::EXPEDITION);
    Listen(m_closeButton, SeType::Cancel, [this] {
        Afterglow::FadeOutLastFrame();
        Close();
    });
    Listen(m_toHomeButton->GetButton(), [this] { MoveToHomeScene(LoadSceneConst::HOME); });
    // Last, because it needs most of the player's data: if some is broken, the other buttons still work.
    ShowPacks();
}

void MoveSceneHelper::ShowPacks() {
    const auto packs = Host().GetComponentBelow<HomeShopPurchaseLimitPackView>(/*withHidden=*/true);
    if (!packs) return;
    packs->SetParameter(IsFinishedTutorial(), [this] {
        Shop::ShopContext::SetStartPage(CoreManager::Shop::ShopCategory::PurchaseGem,
                                        CoreManager::Shop::ShopPurchaseItemType::Limited);
        MoveToScene(LoadSceneConst::SHOP);
    });
}

void MoveSceneHelper::OpenEventAreaSelect() {
    m_questTopPreview->OpenEventAreaSelect();
}
void MoveSceneHelper::OpenArenaTop() {
    m_arenaTopPreview->OpenArenaTop(/*isPopup=*/true);
}
void MoveSceneHelper::OpenArenaTopBackFromArena() {
    m_arenaTopPreview->OpenArenaTop(/*isPopup=*/false);
}

void MoveSceneHelper::OpenExchangePlaces(Callback onSelected) {
    using namespace CoreManager::Shop;
    const auto openShops = Core::Library<ShopManager>()->GetExchangeShopList(
        ShopType::Exchange, /*isValidStartTimeCondition=*/true);
    m_exchangePlaces->OpenWindow(openShops, std::move(onSelected));
}

void MoveSceneHelper::MoveToScene(const std::string& sceneName) {
    if (!LoadSceneHelper::Instance()->Exists(sceneName)) return LoadSceneHelper::ShowUnavailable();
    // Once the loading window covers the screen, the other screens close and the new one loads.
    LoadSceneHelper::Instance()->LoadSceneWithLoading(
        sceneName, GetLoadSceneMode(), [this, sceneName, input = InputLock::Take()]() mutable {
            LoadSceneHelper::Instance()->UnloadScene(GetUnloadSceneNames());
            input.Release();
            PlayBgm(sceneName);
            Leave(sceneName);
        });
}

void MoveSceneHelper::MoveToSceneWithoutLoading(const std::string& sceneName) {
    LoadSceneHelper::Instance()->UnloadScene(GetUnloadSceneNames());
    Leave(sceneName);
    LoadSceneHelper::Instance()->LoadScene(sceneName, SceneLoadType::LoadAsync, GetLoadSceneMode());
}

void MoveSceneHelper::MoveToHomeScene(const std::string& sceneName) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [this, sceneName, input = InputLock::Take()] {
            LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
            const bool isHomeLoaded = scenes.IsValidScene(LoadSceneConst::HOME);
            scenes.UnloadScene(GetUnloadSceneNames());
            Leave(sceneName);
            if (isHomeLoaded)
                StartRoutine(ReturnHome(this, input));
            else
                scenes.LoadScene(LoadSceneConst::HOME, SceneLoadType::LoadAsync, SceneLoadModel::Single,
                                 [input]() mutable { input.Release(); });
        });
}

// The second parameter keeps input locked until the routine ends.
Engine::Routine MoveSceneHelper::ReturnHome(Engine::Ref<MoveSceneHelper> self, InputLock) {
    co_await Engine::RealSeconds(0.2f);
    self->ActivateHome();
}

void MoveSceneHelper::ActivateHome(bool isActive) {
    Screens::Show(MoveScenePoint::Home, isActive);
}

void MoveSceneHelper::Leave(const std::string& sceneName) {
    if (m_OnGotoOtherScene) m_OnGotoOtherScene(sceneName);
}

void MoveSceneHelper::PlayBgm(const std::string& sceneName) {
    using Scene = LoadSceneConst;
    constexpr std::string_view WithoutOwnMusic[] = {Scene::MISSION,  Scene::BARRACK,  Scene::BLACKSMITH,
                                                    Scene::RAID_TOP, Scene::EXCHANGE, Scene::RAID_GROUP,
                                                    Scene::PRESENT};
    if (std::ranges::find(WithoutOwnMusic, sceneName) != std::end(WithoutOwnMusic))
        SoundManager::Instance()->PlayBgm(Core::BgmType::Home);
}

std::vector<std::string> MoveSceneHelper::GetUnloadSceneNames() {
    std::vector<std::string> names;
    const auto add = [&](std::string name) {
        if (!name.empty() && std::find(names.begin(), names.end(), name) == names.end())
            names.push_back(std::move(name));
    };
    constexpr auto& pointNames = Engine::EnumNames<MoveScenePoint>;
    for (size_t index = 1; index < pointNames.size(); ++index) { // 0 is None
        const auto point = static_cast<MoveScenePoint>(index);
        if (point == MoveScenePoint::Home) continue;
        add(std::string(pointNames.at(index))); // some scenes have the name of their point
        add(LoadSceneConst::SceneOf(point));
    }
    return names;
}

SceneLoadModel MoveSceneHelper::GetLoadSceneMode() {
    const std::vector<std::string> loaded = Engine::Stage::Current().GetScenes().LoadedNames();
    return !loaded.empty() && loaded.front() == LoadSceneConst::HOME ? SceneLoadModel::Additive
                                                                     : SceneLoadModel::Single;
}

} // namespace Gui
