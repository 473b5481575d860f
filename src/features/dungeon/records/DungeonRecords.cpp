#include "features/dungeon/records/DungeonRecords.h"

#include <algorithm>
#include <cmath>

namespace CoreManager::BattleContents {

RECORD(UserDungeonSquareModel, FIELD("squareNum", SquareNum), FIELD("position", Position),
       FIELD("pointType", PointType), FIELD("clearFlg", ClearFlg));

RECORD(UserDungeonCharacterModel, FIELD("characterId", CharacterId), FIELD("hpGauge", HpGauge));

RECORD(UserDungeonModel, FIELD("dungeonId", DungeonId), FIELD("status", Status), FIELD("floor", Floor),
       FIELD("deepestFloor", DeepestFloor), FIELD("progressRate", ProgressRate),
       FIELD("lastStartCharacters", LastStartCharacterCds), FIELD("dungeonCharacters", DungeonCharacters),
       FIELD("squares", Squares), FIELD("selectableSquares", SelectableSquares));

RECORD(DungeonDataModel, FIELD("dungeonId", DungeonId), FIELD("dungeonName", DungeonName),
       FIELD("fromDate", FromDate), FIELD("toDate", ToDate), FIELD("toDateEnd", ToDateEnd),
       FIELD("missionBaseId", MissionBaseId), FIELD("shopId", ShopId), FIELD("costItemId", CostItemId),
       FIELD("costItemCount", CostItemCount), FIELD("maxFloor", MaxFloor));

constinit const Engine::RecordType DungeonBattleResultModel::Type{
    "DungeonBattleResultModel", {}, &Battle::BattleResultModel::Type};

float UserDungeonCharacterModel::GetHpGauge(int32_t mag) const {
    return static_cast<float>(HpGauge * std::pow(10., mag));
}

int32_t UserDungeonModel::GetProgressRate() const {
    return static_cast<int32_t>(std::clamp(std::floor(static_cast<float>(ProgressRate) * 100.f), 0.f, 100.f));
}

} // namespace CoreManager::BattleContents
