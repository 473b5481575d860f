#include "features/shop/screens/shop/ShopView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/shop/screens/shop/ShopCheckout.h"
#include "features/shop/screens/shop/ShopPurchaseView.h"
#include "features/shop/screens/shop/ShopSpendView.h"
#include "features/shop/store/IAPManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/OpenUrlUtils.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Shop {

COMPONENT_TYPE(ShopView, Core::GameBaseView, FIELD("header", m_commonHeaderView), FIELD("counter", m_counter),
               FIELD("purchase", m_shopPurchaseView), FIELD("spend", m_shopSpendView),
               FIELD("top", m_shopTop), FIELD("window", m_window), FIELD("buyGems", m_purchaseGemButton),
               FIELD("useGems", m_spendGemButton), FIELD("gems", m_totalGem),
               FIELD("owned", m_posessionButton), FIELD("paymentLaw", m_settlementLawButton),
               FIELD("tradeLaw", m_transactionLawButton), FIELD("keeper", m_keeper));

namespace Texts = MessageConstants;
using Core::UserUrlSettingType;
using Core::Sound::SoundManager;
using CoreManager::User::Player;

namespace {

constexpr int32_t Carmela = 105;

// Screens that play the quest music.
constexpr std::string_view ScreensWithQuestMusic[] = {LoadSceneConst::QUEST, LoadSceneConst::RAID_TOP,
                                                      LoadSceneConst::PVP, LoadSceneConst::DUNGEON,
                                                      LoadSceneConst::EXPEDITION};

} // namespace

void ShopView::LoadInitData() {
    SoundManager::Instance()->PlayBgm(Core::BgmType::Shop);
    m_keeper->Show(Carmela, ShopContext::AddUnloadList);
    Listen(m_purchaseGemButton, [this] { OpenPurchaseGemWindow(ShopContext::ShopPurchaseItemType::Normal); });
    Listen(m_spendGemButton, [this] { OpenSpendGemWindow(); });
    Listen(m_posessionButton, [] { OpenTransactionPosession(); });
    Listen(m_settlementLawButton, [] { Core::OpenUrlUtils::OpenURL(UserUrlSettingType::PAYMENT); });
    Listen(m_transactionLawButton, [] { Core::OpenUrlUtils::OpenURL(UserUrlSettingType::TRANSACTION); });
    UpdateGems();
    SetHeaderInfo(SHOP_NAME_TOP);
    m_shopTop->SetActive(true);
    const ShopContext::Entry entry = ShopContext::TakeStartPage();
    Core::Library<CoreManager::Shop::ShopManager>()->UpdateUserData(
        IfAlive([this, entry] { InitiallizeFromService(entry); }));
}

void ShopView::InitiallizeFromService(const ShopContext::Entry& entry) {
    if (!CoreManager::Shop::IAPManager::Instance()->IsInitialized())
        AlertPopupManager::Show(Texts::IAPNotInitialized, {.Button = Texts::Button_Confirm});
    m_counter->CheckIAPService([this, entry] { ShopDataSetFinished(entry); });
}

void ShopView::ShopDataSetFinished(const ShopContext::Entry& entry) {
    using enum ShopContext::ShopCategory;
    UpdateGems();
    if (entry.Page == PurchaseGem)
        OpenPurchaseGemWindow(entry.Tab);
    else if (entry.Page == ConsumeGem)
        OpenSpendGemWindow();
    else
        OpenShopTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Pages

void ShopView::OpenShopTop() {
    m_shopPurchaseView->Host().SetActive(false);
    m_shopSpendView->Host().SetActive(false);
    m_shopTop->SetActive(true);
    SetHeaderInfo(SHOP_NAME_TOP);
    OpenPopupWindow(*m_window);
}

void ShopView::OpenPurchaseGemWindow(ShopContext::ShopPurchaseItemType tab) {
    OpenPage(*m_shopPurchaseView, SHOP_NAME_PURCHASE);
    m_shopPurchaseView->OpenPurchaseShop(tab);
}

void ShopView::OpenSpendGemWindow() {
    OpenPage(*m_shopSpendView, SHOP_NAME_SPEND);
    m_shopSpendView->OpenSpendShop();
}

void ShopView::OpenPage(Core::BaseBehaviour& page, const char* title) {
    m_shopTop->SetActive(false);
    page.Host().SetActive(true);
    SetHeaderInfo(title, [this] { OpenShopTop(); });
    m_keeper->Appear(Carmela, ShopContext::AddUnloadList);
}

void ShopView::UpdateGems() {
    const auto& user = *Player().UserInfo;
    const char* const closingBracket = "）"; // the text has only the opening one
    m_totalGem->SetText(Engine::Format(Texts::Shop_GemNum, user.TotalGem(), user.PaidGem) + closingBracket);
}

// During the tutorial, the first page's back button returns to the tutorial, and the home button only shows a
// message.
void ShopView::SetHeaderInfo(const char* title, Callback returnAction) {
    const bool isTutorialOver = Player().IsFinishedTutorial();
    const auto returnToTutorial = [] {
        LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::TUTORIAL, SceneLoadType::Load,
                                               SceneLoadModel::Single);
    };
    if (!returnAction)
        returnAction = isTutorialOver ? Callback(&ShopView::BackToFromScene) : Callback(returnToTutorial);
    m_commonHeaderView->InitHeader(ShopContext::SceneName, title, std::move(returnAction));
    if (isTutorialOver) return;
    m_commonHeaderView->SetActiveBackToHomeButton(true);
    m_commonHeaderView->AddListenerToBackHome([] { AlertPopupManager::Show(Texts::Tutorial_Shop); });
}

void ShopView::BackToFromScene() {
    const std::string from = ShopContext::OpenedFrom();
    const bool hasQuestMusic =
        std::ranges::find(ScreensWithQuestMusic, from) != std::end(ScreensWithQuestMusic);
    ShopContext::Return([hasQuestMusic] {
        SoundManager::Instance()->PlayBgm(hasQuestMusic ? Core::BgmType::Quest : Core::BgmType::Home);
    });
}

void ShopView::OpenTransactionPosession() {
    const auto& user = *Player().UserInfo;
    AlertPopupManager::Show(Engine::Format(Texts::PosessionMessage, user.PaidGem, user.FreeGem));
}

} // namespace Gui::Shop
