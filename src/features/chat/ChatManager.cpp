#include "features/chat/ChatManager.h"

#include "framework/JsonUtils.h"
#include "network/services/ApiCategory.h"

namespace CoreManager::Chat {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Chat);

} // namespace

Core::Network::RequestModel::ObjectCallback ChatManager::ReadChatsThen(ChatsCallback callback) {
    return [this, callback = std::move(callback)](int32_t status, const Engine::Json& reply) {
        Chats chats;
        if (status == Status::Success) {
            const bool isRead = TryReading([&] {
                for (const Engine::Json& entry : reply["chats"].Elements())
                    chats.push_back(Core::JsonUtils::ParseJsonObject<ChatDataModel>(entry));
            });
            if (!isRead) return; // the request is sent again
        }
        callback(status, chats);
    };
}

void ChatManager::GetChatData(const std::string& chatRoomName, ChatRoomType chatRoomType,
                              ChatsCallback callback) {
    TrySending([&] {
        Service.ConnectServer("receive",
                              {{"chatRoomName", chatRoomName},
                               {"chatRoomType", std::to_string(static_cast<int32_t>(chatRoomType))}},
                              ReadChatsThen(std::move(callback)));
    });
}

void ChatManager::SendChatData(const std::string& chatRoomName, ChatRoomType chatRoomType,
                               const std::string& receiveUserCd, int32_t iconId, const std::string& message,
                               ChatsCallback callback) {
    TrySending([&] {
        Service.ConnectServer("send",
                              {{"chatRoomName", chatRoomName},
                               {"chatRoomType", std::to_string(static_cast<int32_t>(chatRoomType))},
                               {"receiveUserCd", receiveUserCd},
                               {"sendUserIconId", std::to_string(iconId)},
                               {"message", message}},
                              ReadChatsThen(std::move(callback)));
    });
}

} // namespace CoreManager::Chat
