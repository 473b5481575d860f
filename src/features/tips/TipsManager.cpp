#include "features/tips/TipsManager.h"

#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

namespace CoreManager::Tips {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Tips);

} // namespace

void TipsManager::Initialize() {
    LoadMasterData(Service, TipsMaster);
}

Engine::Ptr<const TipsMainMasterModel> TipsManager::GetMainMasterModel(TipsType tipsType) const {
    return Core::FirstRow(TipsMaster, &TipsMasterModel::TipsMainMasters,
                          [&](const auto& row) { return row.TipsId == static_cast<int32_t>(tipsType); });
}

std::vector<std::string> TipsManager::GetTips(TipsType tipsType) const {
    const auto row = GetMainMasterModel(tipsType);
    std::string_view rest = row ? std::string_view(row->Tips) : std::string_view();
    std::vector<std::string> names;
    for (size_t comma = 0; comma != std::string_view::npos;) {
        comma = rest.find(',');
        names.emplace_back(rest.substr(0, comma));
        if (comma != std::string_view::npos) rest.remove_prefix(comma + 1);
    }
    return names;
}

} // namespace CoreManager::Tips
