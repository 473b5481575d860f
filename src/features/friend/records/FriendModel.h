#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Friend {

// What another player is to this one.
enum class FriendStatus : int32_t {
    NON_FRIEND = 0,
    APPLYING = 1,   // this player has asked, and waits
    UNAPPROVED = 2, // the other one has asked
    APPROVED = 3,
};

// Another player whom this one knows. Dates are the server's texts.
struct FriendModel {
    std::string UserCd;    // by which requests name the player
    std::string DisplayId; // by which players find each other
    int32_t UserRank{};
    int32_t LeaderCharacterId{};
    std::string UserName;
    std::string LastLoginDate;
    std::string ApplyDate;
    std::string ApproveDate;
    std::string LastGreetDate;    // to that player; empty before the first time
    std::string GreetReceiveDate; // from that player, while the greeting waits to be received
    FriendStatus Status{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Friend
