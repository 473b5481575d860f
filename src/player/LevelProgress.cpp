#include "player/LevelProgress.h"

#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/town/records/TownMasterModel.h"
#include "features/town/records/UserTownModel.h"
#include "player/UserInfoModel.h"

#include <algorithm>

namespace CoreManager::User {
namespace {

LevelProgress From(int32_t gained, int32_t needed) {
    if (gained >= needed) return {}; // also at the highest level, which needs 0
    return {static_cast<float>(std::max(gained, 0)) / static_cast<float>(needed), needed - gained};
}

} // namespace

LevelProgress LevelProgress::Of(const UserInfoModel& user) {
    return From(user.Exp - user.TotalExp(), user.NextLevelExp());
}

LevelProgress LevelProgress::Of(const Character::UserCharacterModel& character) {
    const auto& level = character.ExpMaster;
    const bool isCapped =
        !level || (character.AwakeningLimitTypeMaster && character.Level >= character.MaxLevel());
    return isCapped ? LevelProgress() : From(character.Exp - level->TotalExp, level->NextLevelExp);
}

LevelProgress LevelProgress::Of(const Town::UserTownModel& town) {
    const auto& rank = town.TownPopulationMaster;
    return rank ? From(town.Population - rank->TotalRankExp, rank->NextRankExp) : LevelProgress();
}

} // namespace CoreManager::User
