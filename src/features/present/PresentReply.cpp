#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserPresents(const Json& presents) {
    m_player.UserPresents = Read<Present::UserPresentModel>(presents);
    for (const auto& present : m_player.UserPresents)
        Core::Library<Present::PresentManager>()->Link(*present);
}

} // namespace CoreManager::Application
