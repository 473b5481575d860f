#include "features/chat/records/ChatDataModel.h"

#include "engine/text/Format.h"
#include "player/UserManager.h"

namespace CoreManager::Chat {

RECORD(ChatDataModel, FIELD("objectCd", ObjectCd), FIELD("chatRoomName", ChatRoomName),
       FIELD("chatRoomType", ChatRoomType), FIELD("sendUserCd", SendUserCd),
       FIELD("sendUserDisplayId", SendUserDisplayId), FIELD("sendUserName", SendUserName),
       FIELD("sendUserIconId", SendUserIconId), FIELD("receiveUserCd", ReceiveUserCd),
       FIELD("receiveUserName", ReceiveUserName), FIELD("message", Message),
       FIELD("registerDate", RegisterDate));

std::string ChatRoomExtention::GetRoomName(ChatRoomType type, int32_t channel,
                                           const std::string& receiveUserCd, const std::string& raidCd) {
    const std::string& own = User::Player().UserInfo->UserCd;
    switch (type) {
    case ChatRoomType::GENERAL:
        return Engine::Format("general_{0}", channel);
    case ChatRoomType::INDIVIDUAL:
        if (receiveUserCd.empty()) break;
        // Both players must get the same name, so their codes are sorted.
        return Engine::Format("individual_{0}_{1}", std::min(own, receiveUserCd),
                              std::max(own, receiveUserCd));
    case ChatRoomType::RAID:
        return Engine::Format("raid_{0}", raidCd);
    case ChatRoomType::OTHER:
        return Engine::Format("other_{0}", own);
    }
    throw std::logic_error("unknown type of chat room, or no receiver");
}

} // namespace CoreManager::Chat
