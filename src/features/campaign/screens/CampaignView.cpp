#include "features/campaign/screens/CampaignView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/campaign/screens/CampaignContext.h"
#include "features/campaign/screens/CampaignInfoView.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/home/widgets/ConfirmExchangePlaceWindowView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/jumps/Jumps.h"
#include "features/mission/screens/MissionContext.h"
#include "features/shop/ShopManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CampaignMessages.h"
#include "texts/ExchangeMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Campaign {

COMPONENT_TYPE(CampaignItemHandler, ScrollItemHandler, FIELD("selected", m_activeWindow),
               FIELD("category", m_categoryName), FIELD("period", m_period), FIELD("title", m_title),
               FIELD("caption", m_description), FIELD("button", m_button));
COMPONENT_TYPE(CampaignView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("list", m_list),
               FIELD("empty", m_emptyAlertMessage), FIELD("info", m_campaignInfoView),
               FIELD("move", m_moveButton), FIELD("mission", m_missionButton),
               FIELD("exchange", m_exchangeButton));

namespace Texts = MessageConstants;

std::string CampaignCategoryExtention::GetCategoryName(int32_t category) {
    switch (static_cast<CampaignCategory>(category)) {
    case CampaignCategory::Campaign:
        return Texts::CampaignCategoryCampaign;
    case CampaignCategory::Event:
        return Texts::CampaignCategoryEvent;
    case CampaignCategory::Gacha:
        return Texts::CampaignCategoryGacha;
    case CampaignCategory::Other:
        return Texts::CampaignCategoryOther;
    default:
        return "";
    }
}

void CampaignItemHandler::SetData(const CampaignRow& campaign, Callback onSelect) {
    m_categoryName->SetText(CampaignCategoryExtention::GetCategoryName(campaign->CampaignType));
    m_period->SetText(GetEndDate(campaign->ToDate));
    m_title->SetText(campaign->CampaignTitle);
    m_description->SetText(campaign->CampaignCaption);
    Listen(m_button, Core::SeType::MenuSelect, std::move(onSelect));
}

std::string CampaignItemHandler::GetEndDate(const std::string& date) {
    using Core::ServerTimer;
    if (date.empty()) return "";
    return Engine::Format(Texts::CampaignPeriod,
                          ServerTimer::Parse(date).ToString(ServerTimer::DefaultDateAndDayTimeFormat));
}

void CampaignView::InitializeFromService() {
    commonHeaderView->InitHeader(LoadSceneConst::CAMPAIGN, Texts::CampaignHeader);
    m_campaignData = Core::Library<CoreManager::Campaign::CampaignManager>()->GetOpenCampaigns();
    m_emptyAlertMessage->SetActive(m_campaignData.empty());
    m_list->Show<CampaignItemHandler>(m_campaignData.size(),
                                      [this](auto& cell, size_t row) { ShowRow(cell, row); });
    Listen(m_moveButton, [this] { OnClickMove(); });
    Listen(m_missionButton, [] { Mission::MissionContext::OpenEvents(CampaignContext::Point); });
    Listen(m_exchangeButton, [this] { OnOpenExchangeListWindow(); });
    m_campaignInfoView->SetCampaignInfo(nullptr);
    UpdateButtons();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void CampaignView::ShowRow(CampaignItemHandler& cell, size_t row) {
    const CampaignRow& campaign = m_campaignData[row];
    cell.SetData(campaign, [this, campaign] { Select(campaign); });
    cell.ActiveSelectWindow(campaign == m_selected);
}

void CampaignView::Select(const CampaignRow& campaign) {
    m_selected = campaign;
    m_list->Refill();
    UpdateButtons();
    m_campaignInfoView->SetCampaignInfo(campaign);
}

void CampaignView::UpdateButtons() {
    m_moveButton->Host().SetActive(m_selected && m_selected->CampaignMove != 0);
    m_missionButton->Host().SetActive(m_selected && m_selected->IsMission != 0);
    constexpr std::array<int32_t, 2> NoShops{};
    m_exchangeButton->Host().SetActive(m_selected && m_selected->ShopId != NoShops);
}

void CampaignView::OnClickMove() {
    using enum Core::CampaignMoveType;
    const auto place = static_cast<Core::CampaignMoveType>(m_selected->CampaignMove);
    int32_t id = 0;
    if (place == GACHA) id = m_selected->GachaId;
    if (place == EVENT_QUEST_TOP) id = m_selected->AreaId;
    Jumps::Callback then;
    if (place == EQUIPMENT_DEVELOP) then = &Blacksmith::BlacksmithContext::OpenDevelopPage;
    Jumps::Go(place, id, CampaignContext::Point, then);
}

void CampaignView::OnOpenExchangeListWindow() {
    using namespace CoreManager::Shop;
    auto shops = Core::Library<ShopManager>()->GetExchangeShopList(ShopType::Exchange,
                                                                   /*isValidStartTimeCondition=*/true);
    std::erase_if(shops, [this](const auto& shop) {
        return std::ranges::find(m_selected->ShopId, shop->ShopId()) == m_selected->ShopId.end();
    });
    if (shops.empty()) return AlertPopupManager::Show(Texts::ExchangeShopOpenError);
    const auto places = MoveSceneHelper::Instance()->Host().GetComponentBelow<ConfirmExchangePlaceWindowView>(
        /*withHidden=*/true);
    places->OpenWindow(std::move(shops),
                       [] { Screens::Open(MoveScenePoint::Exchange, CampaignContext::Point); });
}

} // namespace Gui::Campaign
