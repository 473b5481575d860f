#pragma once

#include "features/friend/FriendManager.h"

#include <string>
#include <vector>

namespace Gui {
struct SortTypeModel;
}

namespace CoreManager::Friend {

// What friends can be sorted by: date of approval, last login, level.
enum class FriendSortType : int32_t { New = 0, Login = 1, Level = 2 };

struct FriendSortTypeExtention {
    static std::vector<std::string> ToStringArray();
    static int32_t GetDefaultIndex() { return 0; }
};

// By default, the oldest dates and the highest levels come first; the other direction reverses both. Ties
// keep the server's order. Friend requests are sorted by the date of the request, not of the approval.
FriendManager::FriendList SortFriends(FriendManager::FriendList friends, const Gui::SortTypeModel& sort,
                                      bool areRequests);

} // namespace CoreManager::Friend
