#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserItems(const Json& items) {
    m_player.UserItems = Read<Item::UserItemModel>(items);
    for (const auto& item : m_player.UserItems)
        item->MainMaster = Core::Library<Item::ItemManager>()->GetItemMaster(item->ItemId);
}

} // namespace CoreManager::Application
