#include "features/adventure/records/UserAdventureModel.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"
#include "records/MasterRows.h"

namespace CoreManager::Application {

using Core::FirstRow;
using Engine::Json;

void PlayerReply::UpdateUserAdditionalAdventures(const Json& adventures) {
    m_player.UserAdventures = Read<Adventure::UserAdventureModel>(adventures);
    for (const auto& adventure : m_player.UserAdventures)
        adventure->QuestAreaMaster = FirstRow(
            Core::Library<Quest::QuestManager>()->QuestMaster, &Quest::QuestMasterModel::QuestAreaMasters,
            [&](const auto& row) { return row.AreaId == adventure->AreaId; });
}

} // namespace CoreManager::Application
