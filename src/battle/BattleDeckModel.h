#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Battle {

struct BattleDeckMemberModel {
    int32_t deckMemberId{}; // its place in the deck
    Engine::Ptr<CoreManager::Character::UserCharacterModel> character;
    std::string playerName;
};

// A deck as a battle builds its armies from it.
class BattleDeckModel {
public:
    // Takes the place of an earlier member of the same id.
    void SetDeckDataModel(BattleDeckMemberModel member) {
        battleDeckMemberDic.insert_or_assign(member.deckMemberId, std::move(member));
    }
    // In the order of their places.
    std::vector<BattleDeckMemberModel> deckMembers() const {
        std::vector<BattleDeckMemberModel> members;
        for (const auto& [id, member] : battleDeckMemberDic) members.push_back(member);
        return members;
    }

private:
    std::map<int32_t, BattleDeckMemberModel> battleDeckMemberDic;
};

} // namespace Gui::Battle
