#pragma once

#include "battle/BattleDeckModel.h"

namespace CoreManager {
namespace Battle {
struct BattleReinforcementUserModel;
}
namespace Deck {
struct DeckModel;
}
namespace Friend {
struct FriendModel;
}
namespace PlayerBattle {
struct PlayerBattleUserModel;
}
} // namespace CoreManager

namespace Gui::Battle {

// Creates the decks for a battle from the characters that take part.
struct CharacterStorage {
    using ReinforcementUsers = std::vector<Engine::Ptr<CoreManager::Battle::BattleReinforcementUserModel>>;

    static Engine::Ptr<BattleDeckModel> CreateMainDeckModel(const CoreManager::Deck::DeckModel& deckModel);
    static Engine::Ptr<BattleDeckModel> CreateSupDeckModel(const ReinforcementUsers& reinforcementUsers);
    static std::vector<Engine::Ptr<CoreManager::Friend::FriendModel>>
    CreateFriend(const ReinforcementUsers& reinforcementUsers);
    static Engine::Ptr<BattleDeckModel>
    CreatePVPDeckModel(const CoreManager::PlayerBattle::PlayerBattleUserModel& playerBattleUser);
};

} // namespace Gui::Battle
