#include "features/home/screens/HomeUiView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/home/screens/ButtonSideMenuView.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeHeaderView.h"
#include "features/home/screens/MirrativWindow.h"
#include "features/home/screens/TownGoldView.h"
#include "features/home/screens/TownPeopleView.h"
#include "features/vote/VoteManager.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
#include "ui/IAssetBundles.h"
#include "ui/lists/ImageScroll.h"

namespace Gui {

COMPONENT_TYPE(HomeUiView, Core::GameBaseView, FIELD("header", m_header), FIELD("gold", m_goldView),
               FIELD("people", m_people), FIELD("sideMenu", m_sideMenu),
               FIELD("profile", m_mainCharaProfileButton), FIELD("buyGold", m_buyGold),
               FIELD("buyGems", m_buyStone), FIELD("vote", m_VotePlaceButton),
               FIELD("streaming", mirrativWindow), FIELD("playGuide", m_playGuideScroll));

namespace {

const CoreManager::User::PlayerModel& Player() {
    return Core::Library<CoreManager::User::UserManager>()->GetPlayer();
}

} // namespace

void HomeUiView::StartView() {
    Listen(m_mainCharaProfileButton, [] { HomeContext::Command()->GotoProfile(); });
    Listen(m_buyGold, [] { HomeContext::Command()->GotoExchange(); });
    Listen(m_buyStone, [] { HomeContext::Command()->GotoPurchase(); });
    Listen(m_VotePlaceButton, [] { HomeContext::Command()->GotoVotePlace(); });
}

void HomeUiView::OnEnabled() {
    if (!m_isHomeInited) return;
    InitVotePlaceButton();
    UpdateHeaderUserParams();
    UpdateWeaponBalloon();
}

void HomeUiView::InitUI() {
    LoadButtonImage(m_VotePlaceButton, AssetBundleNameConst::AssetName_HomeUi_BtnVotePlace);
    m_people->Reset();
    m_isHomeInited = true;
    OnEnabled();
    m_disposable = Engine::Timers::Every(this, 1, [this](int64_t) { UpdateWeaponBalloon(); });
}

void HomeUiView::UpdateHeaderUserParams() {
    m_header->UpdateHeaderUserParams();
    m_goldView->SetCollectGoldLabel();
    m_people->UpdateGauge();
}

void HomeUiView::RefreshProfile() {
    m_header->RefreshProfile();
}

void HomeUiView::UpdateWeaponBalloon() {
    m_sideMenu->UpdateWeaponButtonBalloon(std::ranges::any_of(
        Player().UserCreatingEquipments, [](const auto& place) { return place->IsCreated(); }));
}

void HomeUiView::InitVotePlaceButton() {
    const auto votes = Core::Library<CoreManager::Vote::VoteManager>();
    const auto vote = votes->GetWithInMainMasterData();
    m_VotePlaceButton->Host().SetActive(Player().IsFinishedTutorial() && vote);
    m_VotePlaceButton->SetInteractable(vote && votes->IsOpenCondition(*vote));
}

void HomeUiView::LoadButtonImage(const Engine::Ref<Engine::Button>& button, const char* assetName) {
    Core::IAssetBundles::Current().GetAsset(
        AssetBundleNameConst::BundleName_HomeUi, assetName, Engine::Picture::Kind,
        [image = button->Host().GetComponent<Engine::Image>()](const Engine::Ptr<Engine::Object>& loaded) {
            if (image) image->SetSprite(std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
        },
        {});
}

void HomeUiView::SetButtonLock(bool isLock) {
    m_mainCharaProfileButton->SetInteractable(!isLock);
    for (Engine::SceneObject* object :
         {&m_buyGold->Host(), &m_buyStone->Host(), &m_goldView->Host(), &m_sideMenu->Host()})
        object->SetActive(!isLock);
    MoveSceneHelper::Instance()->SetButttonLock(isLock);
}

void HomeUiView::ResetSideMenu() {
    m_sideMenu->ResetSideMenu();
}

void HomeUiView::OpenMirrativWindow() {
    mirrativWindow->Open();
}

void HomeUiView::OpenPlayGuide(std::vector<std::string> spriteNames) {
    std::erase(spriteNames, "");
    for (const std::string& name : spriteNames) HomeContext::AddUnloadList(name);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    AssetBundleUtils::LoadAssetsAsync<Engine::Picture>(
        std::move(spriteNames), [self = Engine::Ref(this)](auto pictures) {
            if (!self) return;
            std::erase(pictures, nullptr);
            LoadingViewManager::Instance()->CloseLoadingWindow();
            self->m_playGuideScroll->Open();
            self->m_playGuideScroll->SetSprites(std::move(pictures));
            self->m_playGuideScroll->Initialize();
        });
}

} // namespace Gui
