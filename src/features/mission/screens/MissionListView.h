#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "features/mission/MissionManager.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Button;
class Label;
class Slider;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Mission {

class MissionView;

// A mission in the list: its progress, its reward, and a button to the screen where it is done.
class MissionListItemHandler : public ScrollItemHandler {
    COMPONENT(MissionListItemHandler)
public:
    using UserMission = Engine::Ptr<CoreManager::Mission::UserMissionModel>;
    void SetMissionItemData(const UserMission& mission, MissionView& view);

private:
    void SetMissionPeriod();
    void SetStatusDisplay();
    void SetButtons(MissionView& view);

    Engine::Ref<CommonCharacterIconHandler> m_rewardIcon;
    Engine::Ref<Engine::Label> m_missionName, m_missionPeriod, m_statusText;
    Engine::Ref<Engine::Slider> m_progressGauge;
    Engine::Ref<Engine::SceneObject> m_baseImage, m_baseImageReceive;
    Engine::Ref<Engine::Button> m_moveActionButton, m_cmWatchButton, m_receiveActionButton;
    UserMission m_mission;
};

// The missions of a tab.
class MissionListView : public Core::BaseBehaviour {
    COMPONENT(MissionListView)
public:
    using Missions = CoreManager::Mission::MissionManager::Missions;

    static CommonItemModel RewardOf(const CoreManager::Mission::MissionDetailMasterModel& step);

    void GoToTop(); // before another list is opened; otherwise the scroll position stays
    void OpenMissionList(Missions missions);

private:
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<MissionView> m_view;
    Engine::Ref<Engine::SceneObject> m_empty;
    Missions m_displayMissionListData;
};

} // namespace Gui::Mission
