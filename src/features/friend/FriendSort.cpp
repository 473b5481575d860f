#include "features/friend/FriendSort.h"

#include "texts/CharacterMessages.h"
#include "ui/windows/SortTypeModel.h"

#include <algorithm>

namespace CoreManager::Friend {

std::vector<std::string> FriendSortTypeExtention::ToStringArray() {
    return {"新着", "ログイン", Gui::MessageConstants::Sort_Level}; // in the order of FriendSortType
}

FriendManager::FriendList SortFriends(FriendManager::FriendList friends, const Gui::SortTypeModel& sort,
                                      bool areRequests) {
    const auto sortBy = [&](auto key, bool fromHighest) {
        const auto keyOf = [key](const auto& other) { return (*other).*key; };
        if (fromHighest)
            std::ranges::stable_sort(friends, std::ranges::greater(), keyOf);
        else
            std::ranges::stable_sort(friends, std::ranges::less(), keyOf);
    };
    // "Descending" means the highest levels first, but the oldest dates.
    switch (static_cast<FriendSortType>(sort.SortIndex)) {
    case FriendSortType::New:
        sortBy(areRequests ? &FriendModel::ApplyDate : &FriendModel::ApproveDate, !sort.Descend);
        break;
    case FriendSortType::Login:
        sortBy(&FriendModel::LastLoginDate, !sort.Descend);
        break;
    case FriendSortType::Level:
        sortBy(&FriendModel::UserRank, sort.Descend);
        break;
    }
    return friends;
}

} // namespace CoreManager::Friend
