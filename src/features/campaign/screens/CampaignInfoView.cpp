#include "features/campaign/screens/CampaignInfoView.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/ItemIcon.h"
#include "features/shop/ShopManager.h"
#include "features/shop/ShopUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "texts/CampaignMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/ImageToggleViewHandler.h"

namespace Gui::Campaign {

COMPONENT_TYPE(CampaignRewardConfirmView, PopupWindowBase, FIELD("title", m_title),
               FIELD("panel", m_pageBannerPanel), FIELD("page", m_pageBanner),
               FIELD("left", m_leftArrowButton), FIELD("right", m_rightArrowButton),
               FIELD("point", m_pageViewPointTemplete));
COMPONENT_TYPE(CampaignInfoView, Core::BaseBehaviour, FIELD("title", m_title),
               FIELD("description", m_description), FIELD("banner", m_banner),
               FIELD("prizes", m_rewardConfirmButton), FIELD("owned", m_possessionItems),
               FIELD("prizeWindow", campaignRewardConfirmView));

namespace {

// The names come from tables, so make sure that none leads out of the folder.
Engine::Ptr<Engine::Picture> Builtin(const char* folder, const std::string& name) {
    if (name.empty() || name.find_first_of("/\\.") != std::string::npos) return nullptr;
    return Engine::Resources::Load<Engine::Picture>(std::string("Campaign/") + folder + "/" + name);
}

} // namespace

void CampaignRewardConfirmView::Open(const std::string& title,
                                     const CoreManager::Campaign::CampaignPrizeTipsMasterModel& prize) {
    m_title->SetText(title);
    m_pages.assign(prize.TipsImage.begin(), prize.TipsImage.end());
    std::erase(m_pages, "");
    _index = 0;
    for (const auto& point : std::exchange(m_pageViewPoints, {})) point->Host().Destroy();
    for (size_t page = 0; page < m_pages.size(); ++page) {
        Engine::SceneObject& copy =
            m_pageViewPointTemplete->Host().Copy(m_pageViewPointTemplete->Host().Parent());
        copy.SetActive(true);
        m_pageViewPoints.push_back(copy.GetComponent<ImageToggleViewHandler>());
    }
    for (const auto& arrow : {m_leftArrowButton, m_rightArrowButton})
        arrow->Host().SetActive(m_pages.size() > 1);
    Listen(m_leftArrowButton, Core::SeType::None, [this] { TurnPage(-1); });
    Listen(m_rightArrowButton, Core::SeType::None, [this] { TurnPage(1); });
    m_pageBannerPanel->SetAlpha(0);
    Display();
    PopupWindowBase::Open();
}

void CampaignRewardConfirmView::TurnPage(int32_t step) {
    const size_t count = m_pages.size();
    _index = (_index + count + static_cast<size_t>(step)) % count; // the first and last page are neighbours
    Display();
}

void CampaignRewardConfirmView::Display() {
    m_fade.Kill();
    m_fade = m_pageBannerPanel->FadeTo(0, FADE_DURATION).SetEase(Engine::Ease::Linear);
    m_fade.OnComplete([this] {
        SetBanner();
        m_fade = m_pageBannerPanel->FadeTo(1, FADE_DURATION).SetEase(Engine::Ease::Linear);
    });
}

void CampaignRewardConfirmView::SetBanner() {
    const auto picture = m_pages.empty() ? nullptr : Builtin("PrizeBanner", m_pages[_index]);
    m_pageBanner->SetSprite(picture);
    m_pageBanner->SetEnabled(static_cast<bool>(picture));
    for (size_t page = 0; page < m_pageViewPoints.size(); ++page)
        m_pageViewPoints[page]->ActiveToggle(page == _index);
}

void CampaignInfoView::SetCampaignInfo(const CampaignRow& campaign) {
    constexpr float HiddenX = 800, ShownX = 0, SlideTime = 0.3f;
    m_campaignModel = campaign;
    m_title->SetText(campaign ? campaign->CampaignTitle : "");
    m_description->SetText(campaign ? campaign->CampaignDescription : "");
    const auto banner = campaign ? Builtin("Thumbnail", campaign->CampaignBanner) : nullptr;
    m_banner->SetSprite(banner);
    m_banner->SetEnabled(static_cast<bool>(banner));
    SetPossession();
    m_rewardConfirmButton->Host().SetActive(campaign && campaign->PrizeTipsId != 0);
    Listen(m_rewardConfirmButton, Core::SeType::None, [this] { OnClickRewardConfirm(); });
    const Engine::Vector3 place = Host().LocalPosition();
    m_slide.Kill();
    if (campaign)
        m_slide = SlidePanel(Host(), ShownX, SlideTime);
    else
        Host().SetLocalPosition({HiddenX, place.Y, place.Z});
}

// For an event, shows how many the player has of each item that its exchanges take.
void CampaignInfoView::SetPossession() {
    using namespace CoreManager;
    for (const auto& place : m_possessionItems) place->Host().SetActive(false);
    if (!m_campaignModel || m_campaignModel->CampaignType != static_cast<int32_t>(CampaignCategory::Event))
        return;
    const auto shops = Core::Library<Shop::ShopManager>()->GetExchangeShopList(
        Shop::ShopType::Exchange, /*isValidStartTimeCondition=*/true);
    const size_t count = std::min(m_possessionItems.size(), m_campaignModel->ShopId.size());
    for (size_t index = 0; index < count; ++index) {
        const auto shop = std::ranges::find(shops, m_campaignModel->ShopId[index],
                                            [](const auto& entry) { return entry->ShopId(); });
        if (shop == shops.end()) continue;
        const int32_t itemKind = (*shop)->ExchangeItemKind(), itemId = (*shop)->ExchangeItemId();
        m_possessionItems[index]->Host().SetActive(true);
        const int32_t owned = Shop::ShopUtils::GetPossession(itemKind, itemId);
        m_possessionItems[index]->SetItemImage(static_cast<Core::ItemType>(itemKind), itemId, owned);
        m_possessionItems[index]->SetNumText(std::to_string(owned));
    }
}

void CampaignInfoView::OnClickRewardConfirm() {
    const auto prize = Core::Library<CoreManager::Campaign::CampaignManager>()->GetCampaignPrizeTips(
        m_campaignModel->PrizeTipsId);
    if (prize) return campaignRewardConfirmView->Open(m_campaignModel->CampaignTitle, *prize);
    AlertPopupManager::Show(
        Engine::Format(MessageConstants::CampaignRewardConfirmError, m_campaignModel->PrizeTipsId));
}

} // namespace Gui::Campaign
