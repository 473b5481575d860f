#pragma once

#include "engine/data/Field.h"

#include <map>

namespace Engine {
class Json;
}

namespace CoreManager::PlayerBattle {

// Which of a summary's characters a list shows.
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

// Whom players take along, in all and by the places in the line, those whom most take first.
class PlayerBattleSummaryModel {
public:
    using Characters = std::vector<Engine::Ptr<PlayerBattleSummaryCharacterModel>>;

    void Read(const Engine::Json& reply); // one that counts nobody changes nothing
    Characters Get(PlayerBattleSummaryFilterType filterType) const;

private:
    std::map<PlayerBattleSummaryFilterType, Characters> m_lists;
};

} // namespace CoreManager::PlayerBattle
