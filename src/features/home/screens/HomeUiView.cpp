#include "features/home/screens/HomeUiView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/home/popups/AdRewardPopup.h"
#include "features/home/popups/LoginbonusGuideWindowView.h"
#include "features/home/screens/ButtonSideMenuView.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeHeaderView.h"
#include "features/home/screens/HomeView.h"
#include "features/home/screens/MirrativWindow.h"
#include "features/home/screens/TownGoldView.h"
#include "features/home/screens/TownPeopleView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/tips/widgets/TipsUtils.h"
#include "features/town/widgets/windows/BuildingControllerSlideMenuView.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "features/vote/VoteManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "ui/AssetSlot.h"
#include "ui/lists/ImageScroll.h"

namespace Gui {

COMPONENT_TYPE(HomeUiView, Core::GameBaseView, FIELD("header", m_header), FIELD("gold", m_goldView),
               FIELD("people", m_people), FIELD("sideMenu", m_sideMenu),
               FIELD("profile", m_mainCharaProfileButton), FIELD("buyGold", m_buyGold),
               FIELD("buyGems", m_buyStone), FIELD("event", m_eventButton), FIELD("vote", m_VotePlaceButton),
               FIELD("loginBonus", m_LoginbonusNormalButton),
               FIELD("limitedBonus", m_LoginbonusLimitedButton),
               FIELD("bonusGuide", m_loginbonusGuideWindowView), FIELD("video", m_adRewardButton),
               FIELD("videoWindow", m_adRewardPopup), FIELD("videoResult", m_adRewardResultPopup),
               FIELD("tutorial", m_tutorial), FIELD("townTips", m_townTipsWindow),
               FIELD("townTipsClose", m_townTipsButton), FIELD("streaming", mirrativWindow),
               FIELD("playGuide", m_playGuideScroll));

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using CoreManager::User::Player;

void HomeUiView::StartView() {
    Listen(m_mainCharaProfileButton, [] { HomeContext::Command()->GotoProfile(); });
    Listen(m_buyGold, [] { HomeContext::Command()->GotoExchangeForGold(); });
    Listen(m_buyStone, [] { HomeContext::Command()->GotoPurchase(); });
    Listen(m_eventButton, [] { HomeContext::Command()->GotoEvent(); });
    Listen(m_VotePlaceButton, [] { HomeContext::Command()->GotoVotePlace(); });
    Listen(m_LoginbonusNormalButton,
           [this] { m_loginbonusGuideWindowView->SetTypeAndOpen(/*isLimitedGuideOpen=*/false); });
    Listen(m_LoginbonusLimitedButton, [this] {
        const auto openShop = [] {
            HomeContext::Command()->GotoPurchase(CoreManager::Shop::ShopPurchaseItemType::Limited);
        };
        m_loginbonusGuideWindowView->SetTypeAndOpen(/*isLimitedGuideOpen=*/true, openShop);
    });
    Listen(m_adRewardButton, Core::SeType::None, [this] {
        HomeContext::Service()->RequestGetHomeAdRewardData(
            IfAlive([this](const auto& data) { m_adRewardPopup->Open(*data); }));
    });
    Listen(m_townTipsButton, Core::SeType::Cancel, [this] { OnCloseTownTips(); });
}

void HomeUiView::OnEnabled() {
    if (!m_isHomeInited) return;
    InitVotePlaceButton();
    ActivateAdRewardButton();
    UpdateHeaderUserParams();
    UpdateWeaponBalloon();
}

void HomeUiView::InitUI() {
    using Names = AssetBundleNameConst;
    const auto loadPicture = [](const Engine::Ref<Engine::Button>& button, const char* picture) {
        LoadIntoImage(button->Host().GetComponent<Engine::Image>(), Names::BundleName_HomeUi, picture);
    };
    loadPicture(m_VotePlaceButton, Names::AssetName_HomeUi_BtnVotePlace);
    loadPicture(m_LoginbonusNormalButton, Names::AssetName_HomeUi_BtnLoginbonusNormal);
    loadPicture(m_LoginbonusLimitedButton, Names::AssetName_HomeUi_BtnLoginbonusLimited);
    InitLoginbonusGuideButton(Player().IsFinishedTutorial());
    InitTownTips();
    m_tutorial->SetActive(!Player().IsFinishedTutorial());
    m_people->Reset();
    m_isHomeInited = true;
    OnEnabled(); // has done nothing until now
    m_disposable = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { UpdateWeaponBalloon(); });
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
    // Also shows the button for events, once the tutorial is over.
    m_eventButton->Host().SetActive(Player().IsFinishedTutorial());
    const auto votes = Core::Library<CoreManager::Vote::VoteManager>();
    const auto vote = votes->GetWithInMainMasterData();
    m_VotePlaceButton->Host().SetActive(Player().IsFinishedTutorial() && vote);
    m_VotePlaceButton->SetInteractable(vote && votes->IsOpenCondition(*vote));
}

void HomeUiView::InitLoginbonusGuideButton(bool isShown) {
    m_LoginbonusNormalButton->Host().SetActive(isShown);
    m_LoginbonusLimitedButton->Host().SetActive(isShown);
}

void HomeUiView::ActivateAdRewardButton() {
    m_adRewardButton->Host().SetActive(Player().IsFinishedTutorial() &&
                                       AdRewardUtils::IsEnableAdReward(AdRewardType::Home));
}

// Shows what the town is for, until the player closes the window. It is hidden while a building's menu or the
// side menu needs its space.
void HomeUiView::InitTownTips() {
    const auto isClosedForGood = [] {
        return EasySaveUtils::LoadData(EasySaveKeyConst::ES_Town_Tips, false);
    };
    if (!Player().IsFinishedTutorial() || isClosedForGood()) return;
    m_townTipsWindow->SetActive(true);

    const auto setCovered = [this, isClosedForGood](bool isCovered) {
        m_townTipsWindow->SetActive(!isCovered && !isClosedForGood());
    };
    auto& buildingMenu = *HomeContext::View()->GetTownWindows()->mapObjectControllerMenuView;
    buildingMenu.SetOpenAction([setCovered] { setCovered(true); });
    buildingMenu.SetCloseAction([setCovered] { setCovered(false); });
    m_sideMenu->Toggled = setCovered;
}

void HomeUiView::OnCloseTownTips() {
    m_townTipsWindow->SetActive(false);
    EasySaveUtils::SaveData(true, EasySaveKeyConst::ES_Town_Tips);
}

void HomeUiView::SetButtonLock(bool isLock) {
    m_mainCharaProfileButton->SetInteractable(!isLock);
    for (Engine::SceneObject* object :
         {&m_buyGold->Host(), &m_buyStone->Host(), &m_goldView->Host(), &m_sideMenu->Host()})
        object->SetActive(!isLock);
    InitLoginbonusGuideButton(!isLock);
    HomeContext::View()->GetTownWindows()->mapObjectControllerMenuView->ButtonActive(!isLock);
    MoveSceneHelper::Instance()->SetButttonLock(isLock);
}

void HomeUiView::OpenAdRewardResult(
    const Engine::Ptr<CoreManager::Advertising::AdvertisingWatchRewardModel>& reward) {
    m_adRewardResultPopup->Open(*reward);
}

void HomeUiView::ResetSideMenu() {
    m_sideMenu->ResetSideMenu();
}
void HomeUiView::CloseSideMenu() {
    m_sideMenu->AutoClose();
}

void HomeUiView::OpenMirrativWindow() {
    mirrativWindow->Open();
}

void HomeUiView::OpenPlayGuide() {
    TipsUtils::OpenPlayGuide(*m_playGuideScroll, HomeContext::AddUnloadList);
}

} // namespace Gui
