#include "records/GeneratedResolver.h"

#include "battle/records/BattleMasterModel.h"
#include "battle/records/OlderBattleRecords.h"
#include "features/advertising/records/AdvertisingRecords.h"
#include "features/banner/records/BannerMasterModel.h"
#include "features/battlePass/records/BattlePassMasterModel.h"
#include "features/battlePass/records/UserBattlePassModel.h"
#include "features/campaign/records/CampaignMasterModel.h"
#include "features/character/records/CharacterAffinityRows.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/character/records/CharacterValueRows.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/enemy/records/EnemyMasterModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/expedition/records/ExpeditionMasterModel.h"
#include "features/friend/records/FriendMasterModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/loginBonus/records/LoginBonusMasterModel.h"
#include "features/mission/records/MissionMasterModel.h"
#include "features/ngWord/records/NgWordMasterModel.h"
#include "features/present/records/PresentMasterModel.h"
#include "features/quest/records/QuestMasterModel.h"
#include "features/quest/records/QuestRows.h"
#include "features/quest/records/UserQuestModel.h"
#include "features/raid/records/RaidBoostRows.h"
#include "features/raid/records/RaidBossRows.h"
#include "features/raid/records/RaidMainMasterModel.h"
#include "features/raid/records/RaidRewardRows.h"
#include "features/shop/records/ShopListRows.h"
#include "features/shop/records/ShopMasterModel.h"
#include "features/shop/records/ShopTypes.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SkillMasterModel.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "features/tips/records/TipsMasterModel.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/records/TownMasterModel.h"
#include "features/vote/records/VoteMasterModel.h"
#include "records/BannerMoveType.h"
#include "records/CampaignType.h"
#include "records/CharacterProposalType.h"
#include "records/FacilityEffectType.h"
#include "records/ItemType.h"
#include "records/LoginBonusType.h"
#include "records/MissionKind.h"
#include "records/QuestBattleFieldType.h"
#include "records/QuestCategory.h"
#include "records/QuestDifficulty.h"
#include "records/QuestEventType.h"
#include "records/Rarity.h"
#include "records/SpecialEffectType.h"
#include "records/UserConfigType.h"
#include "records/UserUrlSettingType.h"
#include "records/user/UserMasterModel.h"

namespace CoreManager {
namespace {

using Formatter = const Engine::ValueType*;

template <class... Types> constexpr std::array<Formatter, sizeof...(Types)> FormattersOf() {
    return {&Engine::ValueTypeOf<Types>::Type...};
}

template <class... Rows> constexpr std::array<Formatter, sizeof...(Rows)> TablesOf() {
    return FormattersOf<std::vector<Rows>...>();
}

constexpr auto TableTypes = TablesOf<
    Banner::BannerMainMasterModel, Battle::BattleConfigMasterModel, BattlePass::BattlePassMainMasterModel,
    BattlePass::BattlePassMissionGroupMasterModel, BattlePass::BattlePassRewardGroupMasterModel,
    Campaign::CampaignConstantMasterModel, Campaign::CampaignMainMasterModel,
    Campaign::CampaignPrizeTipsMasterModel, Character::CharacterAtkGroupMasterModel,
    Character::CharacterAttributeMasterModel, Character::CharacterAwakeningGroupMasterModel,
    Character::CharacterAwakeningLimitTypeMasterModel, Character::CharacterBaseValueMasterModel,
    Character::CharacterBattleFieldTypeMasterModel, Character::CharacterBattleUnitTypeMasterModel,
    Character::CharacterConvertMaterialMasterModel, Character::CharacterEquipmentExpGroupMasterModel,
    Character::CharacterExceedLimitTypeMasterModel, Character::CharacterExpTypeGroupMasterModel,
    Character::CharacterMainMasterModel, Character::CharacterProposalMasterModel,
    Character::CharacterSpTriggerMasterModel, Equipment::EquipmentBaseValueMasterModel,
    Equipment::EquipmentLinkSkillAbilityMasterModel, Equipment::EquipmentLinkSkillMainMasterModel,
    Equipment::EquipmentMainMasterModel, Equipment::EquipmentRecipeMasterModel,
    Expedition::ExpeditionMainMasterModel, Friend::FriendBattleMasterModel, Item::ItemMainMasterModel,
    Item::ItemSetMasterModel, LoginBonus::LoginBonusMainMasterModel, LoginBonus::LoginBonusRewardMasterModel,
    Mission::MissionDetailMasterModel, Mission::MissionMainMasterModel, NgWord::NgWordMainMasterModel,
    Present::ReasonMasterModel, Quest::QuestAdvModel, Quest::QuestAreaModel, Quest::QuestCategoryModel,
    Quest::QuestDataModel, Quest::QuestDifficultyModel, Quest::QuestDropBoostConditionGroupMasterModel,
    Quest::QuestDropBoostMasterModel, Quest::QuestEventAreaGroupModel, Shop::ShopConvertCharacterMasterModel,
    Shop::ShopExchangeMasterModel, Shop::ShopMainMasterModel, Shop::ShopPurchaseMasterModel,
    Skill::CharacterAwakeningSkillAbilityMasterModel, Skill::CharacterAwakeningSkillMainMasterModel,
    Skill::CharacterExSkillAbilityMasterModel, Skill::CharacterExSkillMainMasterModel,
    Skill::CharacterSkillAbilityMasterModel, Skill::CharacterSkillMainMasterModel,
    Skill::CharacterSpSkillAbilityMasterModel, Skill::CharacterSpSkillBaseValueMasterModel,
    Skill::CharacterSpSkillExpBaseValueMasterModel, Skill::CharacterSpSkillExpTypeGroupMasterModel,
    Skill::CharacterSpSkillMainMasterModel, Tips::TipsMainMasterModel, Town::FacilityExpMasterModel,
    Town::FacilityLevelConstantMasterModel, Town::FacilityLevelProduceMasterModel,
    Town::FacilityLevelStatusMasterModel, Town::FacilityMasterModel, Town::FacilityProposalExpMasterModel,
    Town::TownMainMasterModel, Town::TownMapSettingMasterModel, Town::TownPopulationMasterModel,
    Town::TownResourceMasterModel, Town::TownSizeMasterModel, User::UserConfigMasterModel,
    User::UserRankMasterModel, User::UserTutorialMasterModel, User::UserUrlSettingMasterModel,
    Vote::VoteListMasterModel, Vote::VoteMainMasterModel, Gui::Battle::BattleConfigModel>();

constexpr auto EnumerationTypes =
    FormattersOf<Core::BannerMoveType, Core::CampaignType, Core::CharacterProposalType, Raid::RaidType,
                 Shop::OpenType, Shop::ShopListType, Shop::ShopTabGroupType, Shop::ShopType,
                 Core::FacilityEffectType, Core::ItemType, Core::LoginBonusType, Core::MissionKind,
                 Core::QuestBattleFieldType, Core::QuestCategory, Core::QuestDifficulty, Core::QuestEventType,
                 Core::Rarity, Core::SpecialEffectType, Core::UserConfigType, Core::UserUrlSettingType>();

constexpr auto RecordTypes = FormattersOf<
    Advertising::AdvertisingDataModel, Advertising::AdvertisingRewardLineupModel,
    Advertising::AdvertisingWatchRewardModel, Banner::BannerMainMasterModel, Banner::BannerMasterModel,
    Battle::BattleConfigMasterModel, Battle::BattleMasterModel, BattlePass::BattlePassDataModel,
    BattlePass::BattlePassMainMasterModel, BattlePass::BattlePassMasterModel,
    BattlePass::BattlePassMissionGroupMasterModel, BattlePass::BattlePassMissionModel,
    BattlePass::BattlePassReceivedRewardModel, BattlePass::BattlePassRewardGroupMasterModel,
    BattlePass::UserBattlePassModel, Campaign::CampaignConstantMasterModel, Campaign::CampaignMainMasterModel,
    Campaign::CampaignMasterModel, Campaign::CampaignPrizeTipsMasterModel,
    Character::CharacterAtkGroupMasterModel, Character::CharacterAttributeMasterModel,
    Character::CharacterAwakeningGroupMasterModel, Character::CharacterAwakeningLimitTypeMasterModel,
    Character::CharacterBaseValueMasterModel, Character::CharacterBattleFieldTypeMasterModel,
    Character::CharacterBattleUnitTypeMasterModel, Character::CharacterConvertMaterialMasterModel,
    Character::CharacterEquipmentExpGroupMasterModel, Character::CharacterExceedLimitTypeMasterModel,
    Character::CharacterExpTypeGroupMasterModel, Character::CharacterMainMasterModel,
    Character::CharacterMasterModel, Character::CharacterProposalMasterModel,
    Character::CharacterSpTriggerMasterModel, Enemy::EnemyMasterModel,
    Equipment::EquipmentBaseValueMasterModel, Equipment::EquipmentLinkSkillAbilityMasterModel,
    Equipment::EquipmentLinkSkillMainMasterModel, Equipment::EquipmentMainMasterModel,
    Equipment::EquipmentMasterModel, Equipment::EquipmentRecipeMasterModel,
    Expedition::ExpeditionMainMasterModel, Expedition::ExpeditionMasterModel, Friend::FriendBattleMasterModel,
    Friend::FriendMasterModel, Item::ItemMainMasterModel, Item::ItemMasterModel, Item::ItemSetMasterModel,
    LoginBonus::LoginBonusMainMasterModel, LoginBonus::LoginBonusMasterModel,
    LoginBonus::LoginBonusRewardMasterModel, Mission::MissionDetailMasterModel,
    Mission::MissionMainMasterModel, Mission::MissionMasterModel, NgWord::NgWordMainMasterModel,
    NgWord::NgWordMasterModel, Present::PresentMasterModel, Present::ReasonMasterModel, Quest::QuestAdvModel,
    Quest::QuestAreaModel, Quest::QuestCategoryModel, Quest::QuestDataModel, Quest::QuestDifficultyModel,
    Quest::QuestDropBoostConditionGroupMasterModel, Quest::QuestDropBoostMasterModel,
    Quest::QuestEventAreaGroupModel, Quest::QuestMasterModel, Quest::UserQuestModel,
    Raid::RaidBattlePointBoostConditionMasterModel, Raid::RaidBattlePointBoostMasterModel,
    Raid::RaidBattleRewardGroupMasterModel, Raid::RaidBossSettingGroupMasterModel,
    Raid::RaidEnemyDeckMasterModel, Raid::RaidMainMasterModel, Raid::RaidRankingRewardGroupMasterModel,
    Raid::RaidTeamGroupMasterModel, Raid::RaidTeamRankRewardGroupMasterModel, Raid::RaidTutorialMasterModel,
    Shop::ShopConvertCharacterMasterModel, Shop::ShopExchangeMasterModel, Shop::ShopMainMasterModel,
    Shop::ShopMasterModel, Shop::ShopPurchaseMasterModel, Skill::CharacterAwakeningSkillAbilityMasterModel,
    Skill::CharacterAwakeningSkillMainMasterModel, Skill::CharacterExSkillAbilityMasterModel,
    Skill::CharacterExSkillMainMasterModel, Skill::CharacterSkillAbilityMasterModel,
    Skill::CharacterSkillMainMasterModel, Skill::CharacterSpSkillAbilityMasterModel,
    Skill::CharacterSpSkillBaseValueMasterModel, Skill::CharacterSpSkillExpBaseValueMasterModel,
    Skill::CharacterSpSkillExpTypeGroupMasterModel, Skill::CharacterSpSkillMainMasterModel,
    Skill::SkillMasterModel, Tips::TipsMainMasterModel, Tips::TipsMasterModel, Town::FacilityExpMasterModel,
    Town::FacilityLevelConstantMasterModel, Town::FacilityLevelProduceMasterModel,
    Town::FacilityLevelStatusMasterModel, Town::FacilityMasterModel, Town::FacilityProposalExpMasterModel,
    Town::TownMainMasterModel, Town::TownMapSettingMasterModel, Town::TownMasterModel,
    Town::TownPopulationMasterModel, Town::TownResourceMasterModel, Town::TownSizeMasterModel,
    User::UserConfigMasterModel, User::UserMasterModel, User::UserRankMasterModel,
    User::UserTutorialMasterModel, User::UserUrlSettingMasterModel, Vote::VoteListMasterModel,
    Vote::VoteMainMasterModel, Vote::VoteMasterModel, Gui::Battle::BattleConfigModel,
    Gui::Battle::CharacterEffectModel, Gui::Battle::AllBattleConfigModel, Gui::Battle::ExskillAbilityModel,
    Gui::Battle::ExskillConditionModel, Gui::Battle::ExSkillMainModel, Gui::Battle::SkillExpTypeModel,
    Gui::Battle::SkillLvUpGoldModel, Gui::Battle::SkillMainModel>();

} // namespace
} // namespace CoreManager

namespace Core {

bool GeneratedResolver::Knows(const Engine::ValueType& type) {
    using namespace CoreManager;
    const auto holds = [&type](const auto& formatters) { return std::ranges::count(formatters, &type) > 0; };
    return holds(RecordTypes) || holds(TableTypes) || holds(EnumerationTypes);
}

std::span<const Engine::ValueType* const> GeneratedResolver::Records() {
    return CoreManager::RecordTypes;
}

const Engine::RecordType* GeneratedResolver::FindRecord(std::string_view name) {
    const auto found = std::ranges::find(CoreManager::RecordTypes, name,
                                         [](const Engine::ValueType* type) { return type->Record->Name; });
    return found != CoreManager::RecordTypes.end() ? (*found)->Record : nullptr;
}

} // namespace Core
