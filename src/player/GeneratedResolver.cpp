#include "player/GeneratedResolver.h"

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
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SkillMasterModel.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "features/tips/records/TipsMasterModel.h"
#include "features/town/records/FacilityRows.h"
#include "features/town/records/TownMasterModel.h"
#include "features/vote/records/VoteMasterModel.h"
#include "records/user/UserMasterModel.h"

namespace CoreManager {
namespace {

constexpr const Engine::RecordType* AllRecords[] = {
    &Advertising::AdvertisingDataModel::Type,
    &Advertising::AdvertisingRewardLineupModel::Type,
    &Advertising::AdvertisingWatchRewardModel::Type,
    &Banner::BannerMainMasterModel::Type,
    &Banner::BannerMasterModel::Type,
    &Battle::BattleConfigMasterModel::Type,
    &Battle::BattleMasterModel::Type,
    &BattlePass::BattlePassDataModel::Type,
    &BattlePass::BattlePassMainMasterModel::Type,
    &BattlePass::BattlePassMasterModel::Type,
    &BattlePass::BattlePassMissionGroupMasterModel::Type,
    &BattlePass::BattlePassMissionModel::Type,
    &BattlePass::BattlePassReceivedRewardModel::Type,
    &BattlePass::BattlePassRewardGroupMasterModel::Type,
    &BattlePass::UserBattlePassModel::Type,
    &Campaign::CampaignConstantMasterModel::Type,
    &Campaign::CampaignMainMasterModel::Type,
    &Campaign::CampaignMasterModel::Type,
    &Campaign::CampaignPrizeTipsMasterModel::Type,
    &Character::CharacterAtkGroupMasterModel::Type,
    &Character::CharacterAttributeMasterModel::Type,
    &Character::CharacterAwakeningGroupMasterModel::Type,
    &Character::CharacterAwakeningLimitTypeMasterModel::Type,
    &Character::CharacterBaseValueMasterModel::Type,
    &Character::CharacterBattleFieldTypeMasterModel::Type,
    &Character::CharacterBattleUnitTypeMasterModel::Type,
    &Character::CharacterConvertMaterialMasterModel::Type,
    &Character::CharacterEquipmentExpGroupMasterModel::Type,
    &Character::CharacterExceedLimitTypeMasterModel::Type,
    &Character::CharacterExpTypeGroupMasterModel::Type,
    &Character::CharacterMainMasterModel::Type,
    &Character::CharacterMasterModel::Type,
    &Character::CharacterProposalMasterModel::Type,
    &Character::CharacterSpTriggerMasterModel::Type,
    &Enemy::EnemyMasterModel::Type,
    &Equipment::EquipmentBaseValueMasterModel::Type,
    &Equipment::EquipmentLinkSkillAbilityMasterModel::Type,
    &Equipment::EquipmentLinkSkillMainMasterModel::Type,
    &Equipment::EquipmentMainMasterModel::Type,
    &Equipment::EquipmentMasterModel::Type,
    &Equipment::EquipmentRecipeMasterModel::Type,
    &Expedition::ExpeditionMainMasterModel::Type,
    &Expedition::ExpeditionMasterModel::Type,
    &Friend::FriendBattleMasterModel::Type,
    &Friend::FriendMasterModel::Type,
    &Item::ItemMainMasterModel::Type,
    &Item::ItemMasterModel::Type,
    &Item::ItemSetMasterModel::Type,
    &LoginBonus::LoginBonusMainMasterModel::Type,
    &LoginBonus::LoginBonusMasterModel::Type,
    &LoginBonus::LoginBonusRewardMasterModel::Type,
    &Mission::MissionDetailMasterModel::Type,
    &Mission::MissionMainMasterModel::Type,
    &Mission::MissionMasterModel::Type,
    &NgWord::NgWordMainMasterModel::Type,
    &NgWord::NgWordMasterModel::Type,
    &Present::PresentMasterModel::Type,
    &Present::ReasonMasterModel::Type,
    &Quest::QuestAdvModel::Type,
    &Quest::QuestAreaModel::Type,
    &Quest::QuestCategoryModel::Type,
    &Quest::QuestDataModel::Type,
    &Quest::QuestDifficultyModel::Type,
    &Quest::QuestDropBoostConditionGroupMasterModel::Type,
    &Quest::QuestDropBoostMasterModel::Type,
    &Quest::QuestEventAreaGroupModel::Type,
    &Quest::QuestMasterModel::Type,
    &Quest::UserQuestModel::Type,
    &Raid::RaidBattlePointBoostConditionMasterModel::Type,
    &Raid::RaidBattlePointBoostMasterModel::Type,
    &Raid::RaidBattleRewardGroupMasterModel::Type,
    &Raid::RaidBossSettingGroupMasterModel::Type,
    &Raid::RaidEnemyDeckMasterModel::Type,
    &Raid::RaidMainMasterModel::Type,
    &Raid::RaidRankingRewardGroupMasterModel::Type,
    &Raid::RaidTeamGroupMasterModel::Type,
    &Raid::RaidTeamRankRewardGroupMasterModel::Type,
    &Raid::RaidTutorialMasterModel::Type,
    &Shop::ShopConvertCharacterMasterModel::Type,
    &Shop::ShopExchangeMasterModel::Type,
    &Shop::ShopMainMasterModel::Type,
    &Shop::ShopMasterModel::Type,
    &Shop::ShopPurchaseMasterModel::Type,
    &Skill::CharacterAwakeningSkillAbilityMasterModel::Type,
    &Skill::CharacterAwakeningSkillMainMasterModel::Type,
    &Skill::CharacterExSkillAbilityMasterModel::Type,
    &Skill::CharacterExSkillMainMasterModel::Type,
    &Skill::CharacterSkillAbilityMasterModel::Type,
    &Skill::CharacterSkillMainMasterModel::Type,
    &Skill::CharacterSpSkillAbilityMasterModel::Type,
    &Skill::CharacterSpSkillBaseValueMasterModel::Type,
    &Skill::CharacterSpSkillExpBaseValueMasterModel::Type,
    &Skill::CharacterSpSkillExpTypeGroupMasterModel::Type,
    &Skill::CharacterSpSkillMainMasterModel::Type,
    &Skill::SkillMasterModel::Type,
    &Tips::TipsMainMasterModel::Type,
    &Tips::TipsMasterModel::Type,
    &Town::FacilityExpMasterModel::Type,
    &Town::FacilityLevelConstantMasterModel::Type,
    &Town::FacilityLevelProduceMasterModel::Type,
    &Town::FacilityLevelStatusMasterModel::Type,
    &Town::FacilityMasterModel::Type,
    &Town::FacilityProposalExpMasterModel::Type,
    &Town::TownMainMasterModel::Type,
    &Town::TownMapSettingMasterModel::Type,
    &Town::TownMasterModel::Type,
    &Town::TownPopulationMasterModel::Type,
    &Town::TownResourceMasterModel::Type,
    &Town::TownSizeMasterModel::Type,
    &User::UserConfigMasterModel::Type,
    &User::UserMasterModel::Type,
    &User::UserRankMasterModel::Type,
    &User::UserTutorialMasterModel::Type,
    &User::UserUrlSettingMasterModel::Type,
    &Vote::VoteListMasterModel::Type,
    &Vote::VoteMainMasterModel::Type,
    &Vote::VoteMasterModel::Type,
    &Gui::Battle::BattleConfigModel::Type,
    &Gui::Battle::CharacterEffectModel::Type,
    &Gui::Battle::AllBattleConfigModel::Type,
    &Gui::Battle::ExskillAbilityModel::Type,
    &Gui::Battle::ExskillConditionModel::Type,
    &Gui::Battle::ExSkillMainModel::Type,
    &Gui::Battle::SkillExpTypeModel::Type,
    &Gui::Battle::SkillLvUpGoldModel::Type,
    &Gui::Battle::SkillMainModel::Type,
};

} // namespace
} // namespace CoreManager

namespace Core {

std::span<const Engine::RecordType* const> GeneratedResolver::Records() {
    return CoreManager::AllRecords;
}

const Engine::RecordType* GeneratedResolver::FindRecord(std::string_view name) {
    const auto found = std::ranges::find(Records(), name, &Engine::RecordType::Name);
    return found != Records().end() ? *found : nullptr;
}

bool GeneratedResolver::Knows(const Engine::ValueType& type) {
    if (type.Form == Engine::ValueForm::Record) return std::ranges::count(Records(), type.Record) > 0;
    if (type.Form != Engine::ValueForm::List && type.Form != Engine::ValueForm::Enum) return false;
    // A list or an enumeration is known if any record has a field of that type.
    return std::ranges::any_of(Records(), [&type](const Engine::RecordType* record) {
        return std::ranges::count(record->Fields, &type, &Engine::Field::Type) > 0;
    });
}

} // namespace Core
