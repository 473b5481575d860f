#pragma once

#include "features/friend/FriendManager.h"

#include <string>
#include <vector>

namespace Gui {
struct SortTypeModel;
}

namespace CoreManager::Friend {

// By what the player can sort friends: since when, last seen, level.
enum class FriendSortType : int32_t { New = 0, Login = 1, Level = 2 };

struct FriendSortTypeExtention {
    static std::vector<std::string> ToStringArray();
    static int32_t GetDefaultIndex() { return 0; }
};

// Dates run from the oldest on and levels from the highest down; the other direction turns both around.
// Equals keep the server's order. For requests the day of the request counts instead of that of the approval.
FriendManager::FriendList SortFriends(FriendManager::FriendList friends, const Gui::SortTypeModel& sort,
                                      bool areRequests);

} // namespace CoreManager::Friend
