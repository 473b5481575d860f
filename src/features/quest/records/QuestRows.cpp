#include "features/quest/records/QuestRows.h"

#include "engine/text/IntegerList.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"

namespace CoreManager::Quest {
namespace {

Engine::Vector2 PositionIn(std::string_view text) {
    const std::vector<int32_t> numbers = Engine::IntegersIn(text, ':');
    if (numbers.size() != 2) return {};
    return {static_cast<float>(numbers[0]), static_cast<float>(numbers[1])};
}

} // namespace

RECORD(QuestCategoryModel, FIELD("quest_category", CategoryId), FIELD("category_name", CategoryName),
       FIELD("status", Status));

RECORD(QuestDifficultyModel, FIELD("difficulty", DifficultyId), FIELD("name", Name), FIELD("status", Status));

RECORD(QuestAreaModel, FIELD("quest_category", Category), FIELD("event_type", EventType),
       FIELD("area_id", AreaId), FIELD("difficulty", Difficulty), FIELD("area_name", AreaName),
       FIELD("day_of_week", DayOfWeek), FIELD("description", Description), FIELD("start_at", StartAt),
       FIELD("end_at", EndAt), FIELD("start_time_at", StartTimeAt), FIELD("end_time_at", EndTimeAt),
       FIELD("help_page", HelpPage), FIELD("mission_base_id", MissionBaseId), FIELD("shop_id", ShopId),
       FIELD("start_local_position", StartLocalPosition), FIELD("point_type", PointType),
       FIELD("background", Background));

bool QuestAreaModel::IsOpenNow() const {
    return Core::IsOpenNow(StartAt, EndAt) &&
           Core::ServerTimer::Instance()->IsValidityTime(StartTimeAt, EndTimeAt);
}
Engine::Vector2 QuestAreaModel::StartPosition() const {
    return PositionIn(StartLocalPosition);
}

RECORD(QuestDataModel, FIELD("quest_id", QuestId), FIELD("resources_id", ResourcesName),
       FIELD("quest_name", QuestName), FIELD("description", Description), FIELD("area_id", AreaId),
       FIELD("order", QuestOrder), FIELD("stamina", Stamina), FIELD("sortie_item_id", SortieItemId),
       FIELD("sortie_item_count", SortieItemCount), FIELD("max_play_in_day", MaxPlayInDay),
       FIELD("max_skip_in_day", MaxSkipInDay), FIELD("is_skip", Skip), FIELD("skip_item_id", SkipItemId),
       FIELD("wave", Wave), FIELD("advantage_attribute", AdvantageAttribute),
       FIELD("advantage_battle_field_type", AdvantageBattleFieldType),
       FIELD("advantage_battle_type", AdvantageBattleType),
       FIELD("advantage_ability_type", AdvantageAbilityType),
       FIELD("recommendation_level", RecommendationLevel), FIELD("exp", Exp), FIELD("gold", Gold),
       FIELD("character_exp", CharacterExp), FIELD("allegiance_point", AllegiancePoint),
       FIELD("mastery_point", MasteryPoint), FIELD("quest_type", QuestType), FIELD("is_continue", Continue),
       FIELD("continue_count", ContinueCount), FIELD_AT("item_id_1", ItemId, 0),
       FIELD_AT("item_kind_1", ItemKind, 0), FIELD_AT("item_id_2", ItemId, 1),
       FIELD_AT("item_kind_2", ItemKind, 1), FIELD_AT("item_id_3", ItemId, 2),
       FIELD_AT("item_kind_3", ItemKind, 2), FIELD_AT("item_id_4", ItemId, 3),
       FIELD_AT("item_kind_4", ItemKind, 3), FIELD_AT("item_id_5", ItemId, 4),
       FIELD_AT("item_kind_5", ItemKind, 4), FIELD("raid_appear_rate", RaidAppearRate),
       FIELD("raid_group_id", RaidGroupId), FIELD("open_quest_id", OpenQuestId),
       FIELD("point_type", PointType), FIELD("local_position", LocalPosition),
       FIELD("recommend_character_id", RecommendCharacterId), FIELD("battletime", BattleTime));

Engine::Vector2 QuestDataModel::Position() const {
    return PositionIn(LocalPosition);
}

RECORD(QuestEventAreaGroupModel, FIELD("quest_event_area_group_id", EventAreaGroupId), FIELD("order", Order),
       FIELD("period_display", PeriodDisplay), FIELD("area_ids", AreaIds),
       FIELD("recommend_character_id", RecommendCharacterId), FIELD("position_x", PositionX),
       FIELD("position_y", PositionY), FIELD("banner_image", BannerImage));

std::vector<int32_t> QuestEventAreaGroupModel::Areas() const {
    return Engine::IntegersIn(AreaIds);
}

RECORD(QuestAdvModel, FIELD("quest_id", QuestId), FIELD("name", AdvName), FIELD("type", AdvType),
       FIELD("adventure_id", AdventureId));

RECORD(QuestDropBoostMasterModel, FIELD("quest_area_id", QuestAreaId), FIELD("title", Title),
       FIELD("boost_condition_group_id", BoostConditionGroupId));

RECORD(QuestDropBoostConditionGroupMasterModel, FIELD("boost_condition_group_id", BoostConditionGroupId),
       FIELD("boost_type", BoostType), FIELD("description", Description),
       FIELD("boost_character_condition", BoostCharacterCondition), FIELD("boost_item_id", BoostItemId),
       FIELD("boost_rate", BoostRate));

std::vector<int32_t> QuestDropBoostConditionGroupMasterModel::Characters() const {
    return Engine::IntegersIn(BoostCharacterCondition);
}

} // namespace CoreManager::Quest
