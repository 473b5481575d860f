#include "features/chat/ChatManager.h"

namespace CoreManager::Chat {

void ChatManager::Initialize() {
    FinishWithoutMasterData();
}
void ChatManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Chat
