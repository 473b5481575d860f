#include "features/tips/records/TipsBind.h"

#include <optional>

namespace CoreManager::Tips {
namespace {

struct Bind {
    std::string_view SceneName;
    std::optional<TipsParam> Param; // empty: any
    TipsType Type;
};

constexpr Bind Binds[] = {
    {"Quest", TipsParam::MainQuest, TipsType::MAIN_QUEST_TOP},
    {"Quest", TipsParam::DairyQuest, TipsType::DAIRY_QUEST_TOP},
    {"Quest", TipsParam::LimitQuest, TipsType::LIMIT_QUEST_TOP},
    {"Friend", {}, TipsType::FRIEND_TOP},
    {"FriendTown", {}, TipsType::FRIEND_TOP},
    {"ArenaEntrance", {}, TipsType::ARENA_TOP},
    {"Pvp", TipsParam::Win, TipsType::PVP_WIN},
    {"Pvp", TipsParam::Lose, TipsType::PVP_LOSE},
    {"Pvp", TipsParam::Retire, TipsType::PVP_RETIRE},
    {"Barrack", TipsParam::BarrackLevelUp, TipsType::BARRACK_LEVELUP},
    {"Barrack", TipsParam::BarrackEvolution, TipsType::BARRACK_EVOLUTION_LOADING},
    {"Blacksmith", {}, TipsType::BLACKSMITH_DEVELOP},
    {"Gacha", {}, TipsType::GACHA_TOP},
    {"GachaPlay", {}, TipsType::GACHA_TOP},
    {"GachaResult", {}, TipsType::GACHA_TOP},
    {"BattlePlay", {}, TipsType::BATTLE_START},
    {"BattleResult", {}, TipsType::BATTLE_START},
    {"Home", TipsParam::Lose, TipsType::BATTLE_LOSE},
    {"RaidTop", TipsParam::Lose, TipsType::BATTLE_LOSE},
    {"RaidBattleResult", TipsParam::Lose, TipsType::BATTLE_LOSE},
    {"Expedition", {}, TipsType::EXPEDITION},
};

} // namespace

TipsType TipsBind::GetTipsIdFromSceneName(std::string_view sceneName, TipsParam tipsParam) {
    for (const Bind& bind : Binds)
        if (bind.SceneName == sceneName && (!bind.Param || bind.Param == tipsParam)) return bind.Type;
    return TipsType::ALL;
}

} // namespace CoreManager::Tips
