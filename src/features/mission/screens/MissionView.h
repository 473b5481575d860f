#pragma once

#include "features/mission/MissionManager.h"
#include "features/mission/screens/MissionContext.h"
#include "framework/GameBaseView.h"

#include <map>

namespace Engine {
class Button;
}
namespace Gui {
class CommonHeaderCanvasView;
class UITabButtonController;
} // namespace Gui

namespace Gui::Mission {

class MissionListView;
class MissionRewardWindow;
class SelectEventTypePopupController;

// Lists the missions in three tabs, and collects their rewards.
class MissionView : public Core::GameBaseView {
    COMPONENT(MissionView)
public:
    using Missions = CoreManager::Mission::MissionManager::Missions;
    using UserMission = CoreManager::Mission::UserMissionModel;

    void InitializeFromService();

    // Shows a tab. On the event tab, a MissionBaseId shows only that event.
    void SetTabType(TabType tab, int32_t eventBaseId = 0);

    void OnPushReward(const UserMission& mission); // collects it
    void OpenInfoPopup(const UserMission& mission);
    void OnClickMoveButton(int32_t missionMove, int32_t eventArea);
    void OnClickCmWatch(const UserMission& mission);

private:
    void Refresh();                   // the list and everything that depends on it
    void OnRewardReply(bool isTaken); // back to the top of the list, unless refused
    Missions ListOf(TabType tab) const;
    void OnClickReceiveAllListButton();
    void OnPushEventListButton();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<MissionListView> m_missionListView;
    std::vector<Engine::Ref<Engine::Button>> m_tabButtons;           // normal, daily, event
    std::vector<Engine::Ref<Engine::SceneObject>> m_infomationMarks; // on the tab buttons
    Engine::Ref<UITabButtonController> m_missionListTabController;
    Engine::Ref<Engine::Button> m_receiveAllButton, m_eventListButton;
    Engine::Ref<MissionRewardWindow> m_singleResultWindow, m_infoWindow;
    Engine::Ref<SelectEventTypePopupController> m_selectEventTypePopup;

    TabType m_tabType = TabType::None;
    int32_t m_eventBaseId = 0; // the only event shown; 0 for all
    int32_t m_dayOfWeek = 0;
};

} // namespace Gui::Mission
