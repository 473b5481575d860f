#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Friend {

// The friend status of another player.
enum class FriendStatus : int32_t {
    NON_FRIEND = 0,
    APPLYING = 1,   // this player has sent a request
    UNAPPROVED = 2, // the other player has sent one
    APPROVED = 3,
};

// A friend, or a player with an open friend request. Dates are kept as the server sends them.
struct FriendModel {
    std::string UserCd;    // identifies the player in requests
    std::string DisplayId; // shown to players, who find each other by it
    int32_t UserRank{};
    int32_t LeaderCharacterId{};
    std::string UserName;
    std::string LastLoginDate;
    std::string ApplyDate;
    std::string ApproveDate;
    std::string LastGreetDate;    // of the last greeting sent; empty if none
    std::string GreetReceiveDate; // of a greeting that waits to be received
    FriendStatus Status{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
