#include "features/tips/TipsManager.h"

namespace CoreManager::Tips {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Tips);

} // namespace

void TipsManager::Initialize() {
    LoadMasterData(Service, TipsMaster);
}
void TipsManager::LoadUserData() {
    FinishWithoutUserData();
}

std::vector<std::string> TipsManager::GetTips(TipsType tipsType) const {
    std::string_view rest;
    if (TipsMaster) {
        const auto& rows = TipsMaster->TipsMainMasters;
        const auto row = std::find_if(rows.begin(), rows.end(), [&](const TipsMainMasterModel& master) {
            return master.TipsId == static_cast<int32_t>(tipsType);
        });
        if (row != rows.end()) rest = row->Tips;
    }
    std::vector<std::string> names;
    for (size_t comma = 0; comma != std::string_view::npos;) {
        comma = rest.find(',');
        names.emplace_back(rest.substr(0, comma));
        if (comma != std::string_view::npos) rest.remove_prefix(comma + 1);
    }
    return names;
}

} // namespace CoreManager::Tips
