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

// The deck from which a battle creates its units.
class BattleDeckModel {
public:
    // Replaces an earlier member with the same ID.
    void SetDeckDataModel(BattleDeckMemberModel member) {
        battleDeckMemberDic.insert_or_assign(member.deckMemberId, std::move(member));
    }
    // In the order of the deck.
    std::vector<BattleDeckMemberModel> deckMembers() const {
        std::vector<BattleDeckMemberModel> members;
        for (const auto& [id, member] : battleDeckMemberDic) members.push_back(member);
        return members;
    }

private:
    std::map<int32_t, BattleDeckMemberModel> battleDeckMemberDic;
};

} // namespace Gui::Battle
