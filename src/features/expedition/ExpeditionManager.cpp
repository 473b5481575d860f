#include "features/expedition/ExpeditionManager.h"

#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/ServerTimer.h"

#include <algorithm>

namespace CoreManager::Expedition {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Expedition);

} // namespace

void ExpeditionManager::Initialize() {
    LoadMasterData(Service, ExpeditionMaster);
}
void ExpeditionManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

bool ExpeditionManager::IsOffered() const {
    return ExpeditionMaster && !ExpeditionMaster->ExpeditionMainMasters.empty();
}

bool ExpeditionManager::IsAnyBack() const {
    const Engine::DateTime now = Core::ServerTimer::Instance()->GetServerTimeNow();
    return std::ranges::any_of(Player().UserExpeditions, [now](const auto& expedition) {
        const std::string& end = expedition->EndDate;
        return !end.empty() && (Core::ServerTimer::Parse(end) - now).TotalSeconds() < 1;
    });
}

} // namespace CoreManager::Expedition
