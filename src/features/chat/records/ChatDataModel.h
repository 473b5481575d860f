#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Chat {

enum class ChatRoomType : int32_t {
    GENERAL = 1,    // one of the public channels
    INDIVIDUAL = 2, // between two players, or a player's own notes
    RAID = 3,
    OTHER = 99,
};

// A message in a chat room.
struct ChatDataModel {
    std::string ObjectCd; // identifies the message
    std::string ChatRoomName;
    int32_t ChatRoomType{};
    std::string SendUserCd;
    std::string SendUserDisplayId;
    std::string SendUserName;
    int32_t SendUserIconId{};
    std::string ReceiveUserCd;
    std::string ReceiveUserName;
    std::string Message;
    std::string RegisterDate;

    static const Engine::RecordType Type;
};

struct ChatRoomExtention {
    // Names a public room after its channel, an individual one after both players, a raid's after the boss.
    static std::string GetRoomName(ChatRoomType type, int32_t channel, const std::string& receiveUserCd,
                                   const std::string& raidCd = {});
};

} // namespace CoreManager::Chat
