#include "features/expedition/ExpeditionCheckUtils.h"

#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"

#include <algorithm>

namespace CoreManager::Expedition {

bool ExpeditionCheckUtils::IsExpedingMember(const std::string& characterCd) {
    const auto users = Core::Library<User::UserManager>();
    return std::ranges::any_of(users->GetPlayer().UserExpeditions, [&](const auto& expedition) {
        return std::ranges::find(expedition->DeckCharacterCds, characterCd) !=
               expedition->DeckCharacterCds.end();
    });
}

} // namespace CoreManager::Expedition
