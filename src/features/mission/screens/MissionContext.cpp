#include "features/mission/screens/MissionContext.h"

#include "features/mission/screens/MissionView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"

namespace Gui::Mission {

COMPONENT_TYPE(MissionContext, Core::BaseBehaviour);

void MissionContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<MissionView>(/*withHidden=*/true)->InitializeFromService();
}

void MissionContext::OpenEvents(const ScreenName& from, Callback then) {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForGotoMission, TabType::Event);
    Open(from, std::move(then));
}

} // namespace Gui::Mission
