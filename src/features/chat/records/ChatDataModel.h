#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Chat {

enum class ChatRoomType : int32_t {
    GENERAL = 1,    // one of the public channels
    INDIVIDUAL = 2, // of two players, or the player's own
    RAID = 3,
    OTHER = 99,
};

// A message as the room holds it.
struct ChatDataModel {
    std::string ObjectCd; // two with the same code are one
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
    // The channel for a public room, the other player for an individual one, the boss for a raid.
    static std::string GetRoomName(ChatRoomType type, int32_t channel, const std::string& receiveUserCd,
                                   const std::string& raidCd = {});
};

} // namespace CoreManager::Chat
