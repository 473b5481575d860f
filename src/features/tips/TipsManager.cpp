#include "features/tips/TipsManager.h"

#include "framework/ArrayExtensions.h"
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
    return Core::ArrayExtensions::Split(row ? row->Tips : "", ",");
}

} // namespace CoreManager::Tips
