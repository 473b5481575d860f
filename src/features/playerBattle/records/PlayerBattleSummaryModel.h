#pragma once

#include "engine/data/Field.h"

#include <map>

namespace Engine {
class Json;
}

namespace CoreManager::PlayerBattle {

// Selects characters of a summary by their position in battle.
enum class PlayerBattleSummaryFilterType : int32_t {
    INVALID = 0,
    NONE = 1, // all
    FRONT = 2,
    MIDDLE = 3,
    BACK = 4,
};

// How many players have a character in their decks.
struct PlayerBattleSummaryCharacterModel {
    int32_t CharacterId{};
    int32_t Count{};
    float Rate{}; // in percent
    PlayerBattleSummaryFilterType FilterType{};

    static const Engine::RecordType Type;
};

// The characters in the players' decks, in total and by position, the most popular first.
class PlayerBattleSummaryModel {
public:
    using Characters = std::vector<Engine::Ptr<PlayerBattleSummaryCharacterModel>>;

    void Read(const Engine::Json& reply); // ignored if it counts no players
    Characters Get(PlayerBattleSummaryFilterType filterType) const;

private:
    std::map<PlayerBattleSummaryFilterType, Characters> m_lists;
};

} // namespace CoreManager::PlayerBattle
