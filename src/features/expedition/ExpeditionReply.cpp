#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"
#include "records/MasterRows.h"

namespace CoreManager::Application {

using Core::FirstRow;
using Engine::Json;

void PlayerReply::UpdateUserExpeditions(const Json& expeditions) {
    m_player.UserExpeditions = Read<Expedition::UserExpeditionModel>(expeditions);
    std::stable_sort(m_player.UserExpeditions.begin(), m_player.UserExpeditions.end(),
                     [](const auto& a, const auto& b) { return a->ExpeditionId < b->ExpeditionId; });
    for (const auto& expedition : m_player.UserExpeditions)
        expedition->MainMaster =
            FirstRow(Core::Library<Expedition::ExpeditionManager>()->ExpeditionMaster,
                     &Expedition::ExpeditionMasterModel::ExpeditionMainMasters,
                     [&](const auto& row) { return row.ExpeditionId == expedition->ExpeditionId; });
}

} // namespace CoreManager::Application
