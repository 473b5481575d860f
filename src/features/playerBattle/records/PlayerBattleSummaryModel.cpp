#include "features/playerBattle/records/PlayerBattleSummaryModel.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "records/CharacterTypes.h"

#include <algorithm>

namespace CoreManager::PlayerBattle {

RECORD(PlayerBattleSummaryCharacterModel, FIELD("masterId", CharacterId), FIELD("count", Count));

namespace {

PlayerBattleSummaryFilterType FilterTypeOf(int32_t characterId) {
    const auto row = Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(characterId);
    switch (static_cast<Core::BattleActionType>(row ? row->BattleUnitType : 0)) {
    case Core::BattleActionType::Body:
    case Core::BattleActionType::Speed:
        return PlayerBattleSummaryFilterType::FRONT;
    case Core::BattleActionType::Strength:
    case Core::BattleActionType::Technique:
        return PlayerBattleSummaryFilterType::MIDDLE;
    case Core::BattleActionType::Mental:
    case Core::BattleActionType::Knowledge:
        return PlayerBattleSummaryFilterType::BACK;
    default:
        return PlayerBattleSummaryFilterType::INVALID;
    }
}

} // namespace

void PlayerBattleSummaryModel::Read(const Engine::Json& reply) {
    const int32_t playerCount = reply["userCount"].ToInt();
    if (playerCount <= 0 || reply["summary"].GetKind() != Engine::Json::Kind::List) return;
    Characters all =
        Core::JsonUtils::ParseJsonObjectToList<PlayerBattleSummaryCharacterModel>(reply["summary"]);
    std::ranges::stable_sort(all, std::greater(), [](const auto& character) { return character->Count; });
    m_lists.clear();
    for (const auto& character : all) {
        const float share = static_cast<float>(character->Count) / static_cast<float>(playerCount);
        character->Rate = std::clamp(share * 100.f, 0.f, 100.f);
        character->FilterType = FilterTypeOf(character->CharacterId);
        m_lists[character->FilterType].push_back(character);
    }
    m_lists[PlayerBattleSummaryFilterType::NONE] = std::move(all); // the list without a filter
}

PlayerBattleSummaryModel::Characters
PlayerBattleSummaryModel::Get(PlayerBattleSummaryFilterType filterType) const {
    const auto found = m_lists.find(filterType);
    return found == m_lists.end() ? Characters() : found->second;
}

} // namespace CoreManager::PlayerBattle
