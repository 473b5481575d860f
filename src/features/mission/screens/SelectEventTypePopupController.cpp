#include "features/mission/screens/SelectEventTypePopupController.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/mission/MissionManager.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "records/MasterRows.h"
#include "texts/MissionMessages.h"

namespace Gui::Mission {

COMPONENT_TYPE(SelectEventTypePopupController, PopupWindowBase, FIELD("buttons", m_buttonList));

using namespace CoreManager::Mission;
using namespace CoreManager::Quest;
using Core::ServerTimer;

namespace {

// The event's name, and when it ends. An event without an area of its own takes place in the labyrinth.
std::string LabelOf(const UISelectEventMissionModel& event) {
    const auto isOfEvent = [&](const auto& row) { return row.MissionBaseId == event.EventBaseId; };
    // Never null: only events with such a row are offered.
    const auto group = Core::FirstRow(Core::Library<MissionManager>()->MissionMaster,
                                      &MissionMasterModel::MissionMainMasters, isOfEvent);
    const auto area = Core::FirstRow(Core::Library<QuestManager>()->QuestMaster,
                                     &QuestMasterModel::QuestAreaMasters, isOfEvent);
    const std::string name = area ? area->AreaName : MessageConstants::LABYRINTH_TEXT;
    const std::string end = ServerTimer::GetStringDateSpecifiedFormat(
        group->ToDate, ServerTimer::DefaultDateFormat, ServerTimer::DefaultDayAndTimeFormat);
    if (event.ReceivingPossibility)
        return name + "\n<color=yellow>" + end + MessageConstants::RECEIVING_POSSIBILITY_PERIOD_TEXT +
               "</color>";
    return name + "\n" + end + MessageConstants::RESTRICTION_PERIOD_TEXT;
}

} // namespace

void SelectEventTypePopupController::InitializeSelectEventPopup(
    const std::vector<UISelectEventMissionModel>& events, Chosen callback) {
    const size_t shownEvents = std::min(events.size(), m_buttonList.size() - 1); // one is for all events
    for (size_t index = 0; index < shownEvents; ++index)
        SetButton(index, LabelOf(events[index]), events[index].EventBaseId, callback);
    SetButton(shownEvents, MessageConstants::ALL_MISSION_TEXT, /*eventBaseId=*/0, callback);
    for (size_t index = shownEvents + 1; index < m_buttonList.size(); ++index)
        m_buttonList[index]->Host().SetActive(false);
    Open();
}

void SelectEventTypePopupController::SetButton(size_t index, const std::string& label, int32_t eventBaseId,
                                               const Chosen& callback) {
    Engine::Button& button = *m_buttonList[index];
    button.Host().SetActive(true);
    button.Host().GetComponentBelow<Engine::Label>(/*withHidden=*/true)->SetText(label);
    Listen(button, [this, eventBaseId, callback] {
        onClosePopup = [callback, eventBaseId] { callback(eventBaseId); };
        Close();
    });
}

} // namespace Gui::Mission
