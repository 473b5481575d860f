#include "features/expedition/screens/deck/ExpeditionStatusView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/campaign/CampaignManager.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/expedition/screens/deck/ExpeditionDeckView.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ExpeditionMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionStatusView, Core::BaseBehaviour, FIELD("message", m_message),
               FIELD("startMessages", m_startMessages), FIELD("gold", m_userGold), FIELD("cost", m_goldCost),
               FIELD("time", m_needTime), FIELD("start", m_startButton),
               FIELD("recommend", m_deckRecommendButton), FIELD("stop", m_stopButton),
               FIELD("finish", m_finishButton), FIELD("result", m_resultButton),
               FIELD("restart", m_restartButton), FIELD("startButtons", m_searchStartButtons),
               FIELD("runningButtons", m_searchingButtons), FIELD("resultButtons", m_checkResultButtons),
               FIELD("restartButtons", m_researchButtons));

namespace Texts = MessageConstants;
using Core::CampaignType;
using CoreManager::Campaign::CampaignManager;
using CoreManager::Expedition::ExpeditionCheckUtils;
using CoreManager::Expedition::ExpeditionManager;
using CoreManager::Expedition::ExpeditionStatus;
using CoreManager::User::Player;
using Engine::Format;

namespace {

void ShowMessage(const char* message, const char* button) {
    AlertPopupManager::Show(message, {.Button = button});
}

} // namespace

void ExpeditionStatusView::OnCreated() {
    Listen(m_startButton, [this] { OnClickExpeditionStart(); });
    Listen(m_restartButton, [this] { OnClickExpeditionStart(); });
    Listen(m_deckRecommendButton, [this] { m_deckSettingView->SetRecommendDeckMember(); });
    Listen(m_stopButton, [this] { OnClickExpeditionStop(); });
    Listen(m_finishButton, [this] { OnClickExpeditionFinish(); });
    Listen(m_resultButton, [this] { OnClickExpeditionResult(); });
}

void ExpeditionStatusView::SetData(const UserExpedition& expedition, const Master& master,
                                   Engine::Ref<ExpeditionDeckView> deckSettingView) {
    m_userExpedition = expedition;
    m_expeditionMaster = master;
    m_deckSettingView = deckSettingView;
    SetStatus();
}

void ExpeditionStatusView::SetStatus() {
    m_disposable.Dispose(); // the timer of the previous status
    const ExpeditionStatus status =
        ExpeditionCheckUtils::CheckExpeditionStatus(m_expeditionMaster->ExpeditionId);
    const bool isAway = status == ExpeditionStatus::NowExpedition;
    const bool isBack = status == ExpeditionStatus::EndExpedition;
    const bool isHome = !isAway && !isBack;
    const bool canRestart = isHome && m_restartId == m_expeditionMaster->ExpeditionId;
    if (isHome) m_restartId = 0; // the restart is offered once

    m_message->Host().SetActive(!isHome);
    m_startMessages->SetActive(isHome);
    m_searchingButtons->SetActive(isAway);
    m_checkResultButtons->SetActive(isBack);
    m_researchButtons->SetActive(canRestart);
    m_searchStartButtons->SetActive(isHome && !canRestart);
    // The restart costs silver, and its button appears where the player may just have tapped the rewards
    // away.
    if (canRestart) IgnoreSecondTap(/*seconds=*/0.5f);

    if (isHome) {
        SetExpeditionStartMessage();
        // A campaign may end while the player is here.
        m_disposable =
            Engine::Timers::EveryWhileActive(*this, 1, [this](int64_t) { SetExpeditionStartMessage(); });
    } else if (isBack) {
        m_message->SetText(Texts::ExpeditionFinished);
    } else {
        m_disposable = Engine::Timers::Every(this, 1, [this](int64_t) { UpdateExpeditionTimer(); });
        UpdateExpeditionTimer();
    }
}

void ExpeditionStatusView::SetExpeditionStartMessage() {
    const auto campaigns = Core::Library<CampaignManager>();
    const auto expeditions = Core::Library<ExpeditionManager>();
    m_userGold->SetText(Format(Texts::ExpeditionUserGoldText, Player().UserInfo->Gold));

    const int32_t gold = m_expeditionMaster->CostGold;
    const bool hasGoldCampaign = campaigns->IsOpenCampaign(CampaignType::EXPEDITION_START_GOLD);
    m_goldCost->SetText(hasGoldCampaign ? Format(Texts::ExpeditionCampaignCostGoldText, gold,
                                                 expeditions->GetExpeditionStartGold(*m_expeditionMaster))
                                        : Format(Texts::ExpeditionCostGoldText, gold));

    const int32_t minutes = m_expeditionMaster->NeedTime / 60;
    const bool hasTimeCampaign = campaigns->IsOpenCampaign(CampaignType::EXPEDITION_START_TIME);
    m_needTime->SetText(hasTimeCampaign
                            ? Format(Texts::ExpeditionCampaignNeedTimeText, minutes,
                                     expeditions->GetExpeditionStartTime(*m_expeditionMaster) / 60)
                            : Format(Texts::ExpeditionNeedTimeText, minutes));
}

void ExpeditionStatusView::UpdateExpeditionTimer() {
    if (ExpeditionCheckUtils::CheckExpeditionStatus(m_expeditionMaster->ExpeditionId) !=
        ExpeditionStatus::NowExpedition)
        return SetStatus();
    const int32_t seconds = ExpeditionCheckUtils::SecondsLeft(*m_userExpedition);
    m_message->SetText(Format(Texts::ExpeditionReturnCountDown, seconds / 60, seconds % 60));
    m_finishButton->SetInteractable(ImmediateCompleteGems() > 0);
}

// Starting

void ExpeditionStatusView::OnClickExpeditionStart() {
    if (m_deckSettingView->MemberCount() < ExpeditionDeckView::MaxMembers)
        return ShowMessage(Texts::ErrMsg_ShortageExpeditionMember, Texts::Button_Confirm);
    if (!IsGoldCostExpedition()) return ShowMessage(Texts::CheckCostNG, Texts::Button_Confirm);
    m_deckSettingView->UpdateExpeditionData();
}

bool ExpeditionStatusView::IsGoldCostExpedition() const {
    return Player().UserInfo->Gold >=
           Core::Library<ExpeditionManager>()->GetExpeditionStartGold(*m_expeditionMaster);
}

// Cancelling and collecting

void ExpeditionStatusView::OnClickExpeditionStop() {
    AlertPopupManager::Ask(Texts::ExpeditionStopPopupMessage,
                           {.Then = IfAlive([this] { m_deckSettingView->UpdateExpeditionStopData(); })});
}

void ExpeditionStatusView::OnClickExpeditionResult() {
    m_restartId = m_expeditionMaster->ExpeditionId;
    m_deckSettingView->UpdateExpeditionResultData();
}

// Finishing at once

int32_t ExpeditionStatusView::ImmediateCompleteGems() const {
    return Core::Library<ExpeditionManager>()->GetImmediateCompleteGemCost(*m_userExpedition);
}

void ExpeditionStatusView::OnClickExpeditionFinish() {
    const int32_t cost = ImmediateCompleteGems();
    const int32_t owned = Player().UserInfo->TotalGem();
    if (owned < cost) {
        const auto buyCrystals = [] {
            Shop::ShopContext::Open(MoveScenePoint::Expedition, Shop::ShopContext::ShopCategory::PurchaseGem);
        };
        return AlertPopupManager::Ask(
            Format(Texts::FinishDevelopNowNG, cost), // says that there are too few crystals
            {.Yes = Texts::Button_Buy, .Then = buyCrystals, .No = Texts::Button_Back});
    }

    const std::string notes =
        Format("\n\n{0}\n{1}", Texts::Common_ConfirmFreeGemWarning, Texts::Common_ConfirmReduceGemWarning);
    const auto showDetails =
        IfAlive([this](Callback showAgain) { OpenTransactionConfirm(std::move(showAgain)); });
    AlertPopupManager::Ask(Format(Texts::ExpeditionImmediateComplete, cost, owned, notes),
                           {.Then = IfAlive([this] { FinishNow(); }), .PaymentDetails = showDetails});
}

void ExpeditionStatusView::FinishNow() {
    if (ImmediateCompleteGems() == 0) // they came back while the question was open
        return AlertPopupManager::Show(Texts::ErrMsg_AlreadyEndedExpedition,
                                       {.Button = Texts::Button_Close, .LooksLikeYes = true});
    m_deckSettingView->CallImmediateCompleteExpedition();
}

void ExpeditionStatusView::OpenTransactionConfirm(Callback closed) {
    TransactionConfirmPopup::Instance()->OpenExpeditionImmediateComplete(
        m_expeditionMaster->Title, ImmediateCompleteGems(), /*yes=*/{}, /*no=*/std::move(closed));
}

} // namespace Gui::Expedition
