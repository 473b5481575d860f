#pragma once

#include "features/chat/records/ChatDataModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Chat {

// The chat rooms. What is said stays with whoever asks for it.
class ChatManager : public Application::GameBaseManager {
public:
    using Chats = std::vector<Engine::Ptr<const ChatDataModel>>;
    using ChatsCallback = std::function<void(int32_t status, const Chats& chats)>;

    // Either brings what stands in the room now. The caller hears of failures, too.
    void GetChatData(const std::string& chatRoomName, ChatRoomType chatRoomType, ChatsCallback callback);
    void SendChatData(const std::string& chatRoomName, ChatRoomType chatRoomType,
                      const std::string& receiveUserCd, int32_t iconId, const std::string& message,
                      ChatsCallback callback);

private:
    Core::Network::RequestModel::ObjectCallback ThenTell(ChatsCallback callback);
};

} // namespace CoreManager::Chat
