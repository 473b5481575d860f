#pragma once

#include "features/chat/records/ChatDataModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Chat {

// Sends and fetches chat messages. It doesn't store them.
class ChatManager : public Application::GameBaseManager {
public:
    using Chats = std::vector<Engine::Ptr<const ChatDataModel>>;
    using ChatsCallback = std::function<void(int32_t status, const Chats& chats)>;

    // Both pass the room's current messages to the callback, which is also called on failure.
    void GetChatData(const std::string& chatRoomName, ChatRoomType chatRoomType, ChatsCallback callback);
    void SendChatData(const std::string& chatRoomName, ChatRoomType chatRoomType,
                      const std::string& receiveUserCd, int32_t iconId, const std::string& message,
                      ChatsCallback callback);

private:
    Core::Network::RequestModel::ObjectCallback ReadChatsThen(ChatsCallback callback);
};

} // namespace CoreManager::Chat
