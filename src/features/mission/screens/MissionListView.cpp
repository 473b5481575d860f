#include "features/mission/screens/MissionListView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/item/widgets/RewardTile.h"
#include "features/mission/screens/MissionView.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "texts/MissionMessages.h"

namespace Gui::Mission {

COMPONENT_TYPE(MissionListItemHandler, ScrollItemHandler, FIELD("reward", m_rewardIcon),
               FIELD("name", m_missionName), FIELD("period", m_missionPeriod), FIELD("status", m_statusText),
               FIELD("gauge", m_progressGauge), FIELD("ground", m_baseImage),
               FIELD("groundDone", m_baseImageReceive), FIELD("move", m_moveActionButton),
               FIELD("watch", m_cmWatchButton), FIELD("receive", m_receiveActionButton));
COMPONENT_TYPE(MissionListView, Core::BaseBehaviour, FIELD("list", m_list), FIELD("view", m_view),
               FIELD("empty", m_empty));

namespace Texts = MessageConstants;
using CoreManager::Mission::MissionAchieveType;
using CoreManager::Mission::MissionAchieveTypeExtention;

// The view and its rows belong to the same scene, so the callbacks may keep a reference to the view.
void MissionListItemHandler::SetMissionItemData(const UserMission& mission, MissionView& view) {
    m_mission = mission;
    m_missionName->SetText(mission->MissionText());
    RewardTile::Show(*m_rewardIcon, MissionListView::RewardOf(*mission->DetailMaster),
                     MissionContext::AddUnloadList, [this, &view] { view.OpenInfoPopup(*m_mission); });
    m_baseImageReceive->SetActive(mission->IsReceivable());
    m_baseImage->SetActive(!mission->IsReceivable());
    const int32_t fullGauge = std::max(mission->MissionCount(), 1); // the range must not be empty
    m_progressGauge->SetRange(0, static_cast<float>(fullGauge));
    m_progressGauge->SetValue(static_cast<float>(mission->IsReceivable() ? fullGauge : mission->ClearCount));
    SetMissionPeriod();
    SetStatusDisplay();
    SetButtons(view);
}

void MissionListItemHandler::SetMissionPeriod() {
    const auto& group = *m_mission->MainMaster;
    const bool hasPeriod = m_mission->MissionKind == Core::MissionKind::EVENT && !group.FromDate.empty() &&
                           !group.ToDate.empty();
    m_missionPeriod->Host().SetActive(hasPeriod);
    if (!hasPeriod) return;
    using Core::ServerTimer;
    const std::string end = ServerTimer::GetStringDateSpecifiedFormat(
        group.ToDate, ServerTimer::DefaultDateFormat, ServerTimer::DefaultDayAndTimeFormat);
    m_missionPeriod->SetText(Engine::Format(Texts::MissionListItemPeriod, end));
}

void MissionListItemHandler::SetStatusDisplay() {
    constexpr Engine::Colour Done{0.85f, 0.2f, 0.15f, 1}, Open{0.29f, 0.19f, 0.25f, 1};
    const int32_t achieve = m_mission->DetailMaster->MissionAchieve;
    const std::string unit = MissionAchieveTypeExtention::GetTimesStr(achieve);
    m_statusText->SetColour(m_mission->IsReceivable() ? Done : Open);
    if (m_mission->IsReceivable())
        m_statusText->SetText(Texts::MissionAccomplished);
    else if (achieve == static_cast<int32_t>(MissionAchieveType::EventBossBattleTotalDamagePoint))
        m_statusText->SetText(Engine::Format("{0}{1}", m_mission->ClearCount, unit));
    else
        m_statusText->SetText(
            Engine::Format("{0}/{1}{2}", m_mission->ClearCount, m_mission->MissionCount(), unit));
}

void MissionListItemHandler::SetButtons(MissionView& view) {
    const auto& step = *m_mission->DetailMaster;
    const bool isDone = m_mission->IsReceivable(), isVideo = !isDone && m_mission->IsCmMission();
    const bool leadsSomewhere = step.MissionMove != 0;
    m_receiveActionButton->Host().SetActive(isDone);
    m_cmWatchButton->Host().SetActive(isVideo);
    m_moveActionButton->Host().SetActive(!isDone && !isVideo && leadsSomewhere);
    Listen(m_receiveActionButton, Core::SeType::GetPresent, [this, &view] { view.OnPushReward(*m_mission); });
    Listen(m_cmWatchButton, [this, &view] { view.OnClickCmWatch(*m_mission); });
    // If the mission takes place in an event, its condition is the event's area.
    Listen(m_moveActionButton, [move = step.MissionMove, eventArea = step.MissionCondition, &view] {
        view.OnClickMoveButton(move, eventArea);
    });
}

CommonItemModel MissionListView::RewardOf(const CoreManager::Mission::MissionDetailMasterModel& step) {
    return {static_cast<Core::ItemType>(step.MissionItemKind), step.MissionItemId, step.MissionItemAmount};
}

void MissionListView::GoToTop() {
    m_list->GoTo(0);
}

void MissionListView::OpenMissionList(Missions missions) {
    m_displayMissionListData = std::move(missions);
    m_empty->SetActive(m_displayMissionListData.empty());
    m_list->Show<MissionListItemHandler>(m_displayMissionListData.size(), [this](auto& cell, size_t row) {
        cell.SetMissionItemData(m_displayMissionListData[row], *m_view);
    });
}

} // namespace Gui::Mission
