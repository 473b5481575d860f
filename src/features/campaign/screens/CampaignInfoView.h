#pragma once

#include "features/campaign/screens/CampaignView.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Image;
class OpacityGroup;
} // namespace Engine
namespace Gui {
class ImageToggleViewHandler;
class ItemIcon;
} // namespace Gui

namespace Gui::Campaign {

// Pictures of the prizes, to leaf through.
class CampaignRewardConfirmView : public PopupWindowBase {
    COMPONENT(CampaignRewardConfirmView)
public:
    void Open(const std::string& title, const CoreManager::Campaign::CampaignPrizeTipsMasterModel& prize);

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }

    static constexpr float FADE_DURATION = 0.1f;

    void TurnPage(int32_t step);
    void Display();
    void SetBanner();

    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::OpacityGroup> m_pageBannerPanel;
    Engine::Ref<Engine::Image> m_pageBanner;
    Engine::Ref<Engine::Button> m_leftArrowButton, m_rightArrowButton;
    Engine::Ref<ImageToggleViewHandler> m_pageViewPointTemplete;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_pageViewPoints;
    std::vector<std::string> m_pages;
    size_t _index = 0;
    Engine::Tween m_fade;
};

// The selected campaign: its description, its prizes, and the items the player has for its exchange shops.
class CampaignInfoView : public Core::BaseBehaviour {
    COMPONENT(CampaignInfoView)
public:
    void SetCampaignInfo(const CampaignRow& campaign); // null: moves off screen
    void OnEnabled() override { SetPossession(); }     // may have changed in the exchange or missions

private:
    void SetPossession();
    void OnClickRewardConfirm();

    Engine::Ref<Engine::Label> m_title, m_description;
    Engine::Ref<Engine::Image> m_banner;
    Engine::Ref<Engine::Button> m_rewardConfirmButton;
    std::vector<Engine::Ref<ItemIcon>> m_possessionItems;
    Engine::Ref<CampaignRewardConfirmView> campaignRewardConfirmView;
    CampaignRow m_campaignModel;
    Engine::Tween m_slide;
};

} // namespace Gui::Campaign
