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

void SelectEventTypePopupController::InitializeSelectEventPopup(const std::vector<int32_t>& events,
                                                                Chosen callback) {
    const auto& master = Core::Library<MissionManager>()->MissionMaster;
    const size_t count = std::min(events.size(), m_buttonList.size() - 1);
    for (size_t index = 0; index < count; ++index) {
        const auto group =
            Core::FirstRow(master, &MissionMasterModel::MissionMainMasters,
                           [&](const auto& row) { return row.MissionBaseId == events[index]; });
        const auto area =
            Core::FirstRow(Core::Library<QuestManager>()->QuestMaster, &QuestMasterModel::QuestAreaMasters,
                           [&](const auto& row) { return row.MissionBaseId == events[index]; });
        SetButton(index,
                  (area ? area->AreaName : MessageConstants::LABYRINTH_TEXT) + "\n" +
                      ServerTimer::GetStringDateSpecifiedFormat(group->ToDate, ServerTimer::DefaultDateFormat,
                                                                ServerTimer::DefaultDayAndTimeFormat) +
                      MessageConstants::RESTRICTION_PERIOD_TEXT,
                  events[index], callback);
    }
    SetButton(count, MessageConstants::ALL_MISSION_TEXT, 0, callback);
    for (size_t index = count + 1; index < m_buttonList.size(); ++index)
        m_buttonList[index]->Host().SetActive(false);
    Open();
}

void SelectEventTypePopupController::SetButton(size_t index, const std::string& label, int32_t eventBaseId,
                                               const Chosen& callback) {
    Engine::Button& button = *m_buttonList[index];
    button.Host().SetActive(true);
    button.Host().GetComponentBelow<Engine::Label>(true)->SetText(label);
    Listen(button, [this, eventBaseId, callback] {
        onClosePopup = [callback, eventBaseId] { callback(eventBaseId); };
        Close();
    });
}

} // namespace Gui::Mission
