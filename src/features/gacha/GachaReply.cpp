#include "features/gacha/records/UserGachaLimitModel.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserGachaLimits(const Json& limits) {
    m_player.UserGachaLimits = Read<Gacha::UserGachaLimitModel>(limits);
}

} // namespace CoreManager::Application
