#include "features/mission/screens/MissionView.h"

#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/jumps/Jumps.h"
#include "features/mission/screens/MissionListView.h"
#include "features/mission/screens/MissionRewardWindow.h"
#include "features/mission/screens/SelectEventTypePopupController.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/MissionMessages.h"
#include "texts/PresentMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::Mission {

COMPONENT_TYPE(MissionView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("list", m_missionListView), FIELD("tabs", m_tabButtons),
               FIELD("marks", m_infomationMarks), FIELD("tabStrip", m_missionListTabController),
               FIELD("receiveAll", m_receiveAllButton), FIELD("events", m_eventListButton),
               FIELD("result", m_singleResultWindow), FIELD("info", m_infoWindow),
               FIELD("eventChoice", m_selectEventTypePopup));

namespace Texts = MessageConstants;
using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Mission::MissionManager;

namespace {

constexpr TabType Tabs[] = {TabType::Normal, TabType::Daily, TabType::Event}; // in the order of the buttons

MissionManager& Manager() {
    return *Core::Library<MissionManager>();
}

} // namespace

void MissionView::InitializeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::MISSION, Texts::MissionTitleText);
    m_dayOfWeek = Core::ServerTimer::Instance()->GetServerTimeDayOfWeek();
    for (size_t index = 0; index < m_tabButtons.size(); ++index)
        Listen(m_tabButtons[index], SeType::None, [this, tab = Tabs[index]] { SetTabType(tab); });
    Listen(m_receiveAllButton, SeType::GetPresent, [this] { OnClickReceiveAllListButton(); });
    Listen(m_eventListButton, [this] { OnPushEventListButton(); });
    const TabType tab = Core::DataManager::Instance()
                            .GetDataOnce(Core::DataTransferKeys::RegistKeyForGotoMission)
                            .value_or(TabType::Daily);
    SetTabType(tab); // shows the missions as last known, until the reply arrives
    Manager().GetUserMissionData(IfAlive([this] {
        Refresh();
        LoadingViewManager::Instance()->CloseLoadingWindow();
    }));
}

MissionView::Missions MissionView::ListOf(TabType tab) const {
    switch (tab) {
    case TabType::Normal:
        return Manager().GetNormalMissions();
    case TabType::Daily:
        return Manager().GetDailyMissions(m_dayOfWeek);
    case TabType::Event:
        return Manager().GetEventMissions();
    default:
        return {};
    }
}

void MissionView::SetTabType(TabType tab, int32_t eventBaseId) {
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
    m_tabType = tab;
    m_eventBaseId = eventBaseId;
    const auto index = static_cast<size_t>(std::ranges::find(Tabs, tab) - std::begin(Tabs));
    m_missionListTabController->OnClickTabButton(m_tabButtons.at(index)->Host().Name());
    m_missionListView->GoToTop();
    Refresh();
}

void MissionView::OnRewardReply(bool isTaken) {
    m_dayOfWeek = Core::ServerTimer::Instance()->GetServerTimeDayOfWeek(); // it may be past midnight
    if (isTaken)
        SetTabType(m_tabType); // also goes back to the top of the list, and to all events
    else
        Refresh();
}

void MissionView::Refresh() {
    Missions missions = ListOf(m_tabType);
    if (m_eventBaseId != 0)
        std::erase_if(missions,
                      [this](const auto& mission) { return mission->MissionBaseId != m_eventBaseId; });
    m_missionListView->OpenMissionList(std::move(missions));
    m_eventListButton->Host().SetActive(m_tabType == TabType::Event &&
                                        Manager().GetEventSessionList().size() > 1);
    for (size_t index = 0; index < m_infomationMarks.size(); ++index)
        m_infomationMarks[index]->SetActive(std::ranges::any_of(
            ListOf(Tabs[index]), [](const auto& mission) { return mission->IsReceivable(); }));
    m_receiveAllButton->SetInteractable(!Manager().GetReceivableMissions().empty());
}

void MissionView::OnPushReward(const UserMission& mission) {
    const CommonItemModel reward = MissionListView::RewardOf(*mission.DetailMaster);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Manager().Receive({mission.MissionCd}, [self = Engine::Ref(this), reward](bool isSuccess) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (!self) return;
        self->OnRewardReply(isSuccess);
        if (isSuccess) self->m_singleResultWindow->Open(reward);
    });
}

void MissionView::OnClickReceiveAllListButton() {
    std::vector<std::string> codes;
    for (const auto& mission : Manager().GetReceivableMissions()) codes.push_back(mission->MissionCd);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Manager().Receive(codes, [self = Engine::Ref(this), count = codes.size()](bool isSuccess) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (!self) return;
        self->OnRewardReply(isSuccess);
        if (isSuccess)
            AlertPopupManager::Show(Engine::Format(Texts::PresentGetAllMessage, count),
                                    {.Button = Texts::Button_Confirm});
    });
}

void MissionView::OpenInfoPopup(const UserMission& mission) {
    m_infoWindow->Open(MissionListView::RewardOf(*mission.DetailMaster), mission.MissionText());
}

void MissionView::OnClickMoveButton(int32_t missionMove, int32_t eventArea) {
    const auto place = static_cast<Core::MissionMoveType>(missionMove);
    Jumps::Leave(place, place == Core::MissionMoveType::EVENT_QUEST_TOP ? eventArea : 0,
                 MissionContext::Point);
}

void MissionView::OnClickCmWatch(const UserMission& mission) {
    AdRewardUtils::ShowAd([self = Engine::Ref(this), step = mission.DetailMaster] {
        Manager().AchieveAdvertisingMission(step->MissionBaseId, step->MissionId, [self](bool isSuccess) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (self) self->OnRewardReply(isSuccess);
        });
    });
}

void MissionView::OnPushEventListButton() {
    std::vector<UISelectEventMissionModel> events;
    for (const int32_t eventBaseId : Manager().GetEventSessionList()) events.push_back({eventBaseId});
    m_selectEventTypePopup->InitializeSelectEventPopup(
        events, [this](int32_t eventBaseId) { SetTabType(TabType::Event, eventBaseId); });
}

} // namespace Gui::Mission
