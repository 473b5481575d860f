#pragma once

#include "features/campaign/CampaignManager.h"
#include "framework/GameBaseView.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonHeaderCanvasView;
}

namespace Gui::Campaign {

class CampaignInfoView;
class CampaignRewardConfirmView;

using CampaignRow = Engine::Ptr<const CoreManager::Campaign::CampaignMainMasterModel>;

// The kind of a campaign, numbered as in the tables.
enum class CampaignCategory : int32_t { None = 0, Campaign = 1, Event = 2, Gacha = 3, Other = 99 };
struct CampaignCategoryExtention {
    static std::string GetCategoryName(int32_t category); // empty if unknown
};

class CampaignItemHandler : public ScrollItemHandler {
    COMPONENT(CampaignItemHandler)
public:
    void SetData(const CampaignRow& campaign, Callback onSelect);
    void ActiveSelectWindow(bool isSelected) { m_activeWindow->SetActive(isSelected); }

private:
    static std::string GetEndDate(const std::string& date);

    Engine::Ref<Engine::SceneObject> m_activeWindow;
    Engine::Ref<Engine::Label> m_categoryName, m_period, m_title, m_description;
    Engine::Ref<Engine::Button> m_button;
};

// The list of campaigns, and the details of the selected one. The list is only updated when the screen opens.
class CampaignView : public Core::GameBaseView {
    COMPONENT(CampaignView)
public:
    void InitializeFromService();

private:
    void ShowRow(CampaignItemHandler& cell, size_t row);
    void Select(const CampaignRow& campaign);
    void UpdateButtons();
    void OnClickMove();
    void OnOpenExchangeListWindow();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<Engine::SceneObject> m_emptyAlertMessage;
    Engine::Ref<CampaignInfoView> m_campaignInfoView;
    Engine::Ref<Engine::Button> m_moveButton, m_missionButton, m_exchangeButton;
    CoreManager::Campaign::CampaignManager::Campaigns m_campaignData;
    CampaignRow m_selected;
};

} // namespace Gui::Campaign
