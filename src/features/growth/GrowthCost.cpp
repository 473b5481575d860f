#include "features/growth/GrowthCost.h"

#include "features/campaign/CampaignManager.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "ui/GoldLabels.h"

namespace Gui::Barrack {

using Core::CampaignType;
using Core::Library;
using CoreManager::Campaign::CampaignManager;

namespace {

int32_t OwnedGold() {
    return CoreManager::User::Player().UserInfo->Gold;
}

} // namespace

GrowthCost GrowthCost::OfLevels(const Character& character, int32_t count) {
    const auto campaigns = Library<CampaignManager>();
    GrowthCost cost;
    cost.GoldWithoutCampaign =
        Library<CoreManager::Character::CharacterManager>()->FortifyCostToCurrentLevelWithoutCampaign(
            character, count);
    cost.Gold = campaigns->GetCharacterLevelUpGold(cost.GoldWithoutCampaign);
    cost.m_isCampaign = campaigns->IsOpenCampaign(CampaignType::CHARACTER_LEVELUP_GOLD);
    return cost;
}

GrowthCost GrowthCost::OfAllLevels(const Character& character) {
    return OfLevels(character, character.MaxLevel() - character.Level);
}

GrowthCost GrowthCost::OfAwakening(const Character& character) {
    GrowthCost cost;
    if (!character.AwakeningGroupMaster) return cost;
    const auto campaigns = Library<CampaignManager>();
    cost.GoldWithoutCampaign = character.AwakeningGroupMaster->AwakeningGold;
    cost.Gold = campaigns->GetCharacterEvolutionGold(cost.GoldWithoutCampaign);
    cost.m_isCampaign = campaigns->IsOpenCampaign(CampaignType::CHARACTER_EVOLUTION_GOLD);
    return cost;
}

GrowthCost& GrowthCost::operator+=(const GrowthCost& other) {
    Gold += other.Gold;
    GoldWithoutCampaign += other.GoldWithoutCampaign;
    m_isCampaign = m_isCampaign || other.m_isCampaign;
    return *this;
}

bool GrowthCost::IsAffordable() const {
    return Gold <= OwnedGold();
}

std::string GrowthCost::ToString() const {
    return m_isCampaign && Gold > 0 ? GoldLabels::Cost(GoldWithoutCampaign, Gold) : GoldLabels::Cost(Gold);
}

std::string GrowthCost::OwnedGoldToString() {
    return GoldLabels::OwnedGold(OwnedGold());
}

} // namespace Gui::Barrack
