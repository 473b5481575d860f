#include "features/shop/records/UserExchangeHistoryModel.h"
#include "features/shop/records/UserPurchaseHistoryModel.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdatePurchaseHistories(const Json& histories) {
    m_player.UserPurchaseHistories = Read<Shop::UserPurchaseHistoryModel>(histories);
}

void PlayerReply::UpdateExchangeHistories(const Json& histories) {
    m_player.UserExchangeHistories = Read<Shop::UserExchangeHistoryModel>(histories);
}

} // namespace CoreManager::Application
