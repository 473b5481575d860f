#include "features/barrack/preview/Banners.h"

#include "engine/text/Format.h"
#include "features/barrack/widgets/CharacterPreviewBanner.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/skill/SkillManager.h"
#include "features/town/TownManager.h"
#include "framework/LibraryManager.h"
#include "records/SpecialEffectTypeExtension.h"
#include "texts/CharacterMessages.h"
#include "texts/SkillMessages.h"

namespace Gui::Barrack {

using CoreManager::Character::CharacterMainMasterModel;
using CoreManager::Character::UserCharacterModel;
using CoreManager::Skill::Describe;
using CoreManager::Skill::SkillManager;
using Engine::Format;

namespace {

std::string WithPlainLineBreaks(std::string text) {
    std::erase(text, '\r');
    return text;
}

template <class Levels, class Fill>
void ShowLevels(const Banners::List& banners, const Levels& levels, const Fill& fill) {
    for (size_t index = 0; index < banners.size(); ++index) {
        const bool hasLevel = index < levels.size();
        banners[index]->SetActive(hasLevel);
        banners[index]->SetLock(!hasLevel);
        if (hasLevel) fill(*banners[index], levels[index]);
    }
}

} // namespace

void Banners::ShowExSkills(const List& banners, const UserCharacterModel& character) {
    const auto skills = Core::Library<SkillManager>();
    ShowLevels(banners, skills->GetExSkills(character.MainMaster->ExSkillGroupId),
               [&](CharacterPreviewBanner& banner, const auto& skill) {
                   banner.Init(skill->ExSkillName, Describe(skills->GetExSkillAbilities(skill)),
                               Format(MessageConstants::NeedLimitCount,
                                      character.GetExceedLimitCountToExSkillLevel(skill->ExSkillLv)));
               });
}

void Banners::ShowAwakeningSkills(const List& banners, const UserCharacterModel& character) {
    const auto skills = Core::Library<SkillManager>();
    ShowLevels(banners, skills->GetAwakeningSkills(character.MainMaster->AwakeningSkillGroupId),
               [&](CharacterPreviewBanner& banner, const auto& skill) {
                   banner.Init(skill->AwakeningSkillName, Describe(skills->GetAwakeningSkillAbilities(skill)),
                               MessageConstants::NeedAwakening);
               });
}

void Banners::ShowProposals(CharacterPreviewBanner& facilityBanner, CharacterPreviewBanner& equipmentBanner,
                            const CharacterMainMasterModel& character) {
    const auto town = Core::Library<CoreManager::Town::TownManager>();
    const auto facility = town->GetFacilityMasterData(character.ProposalFacilityId);
    facilityBanner.SetLock(!facility);
    facilityBanner.SetActive(facility != nullptr);
    if (facility) {
        facilityBanner.Init(Format(MessageConstants::FacilitySuggestText, facility->Name),
                            WithPlainLineBreaks(facility->Caption));
        facilityBanner.SetFacilityIcon(town->GetFacilityAssetName(facility->FacilityId, /*isIcon=*/true));
    }

    const auto equipment =
        Core::Library<CoreManager::Equipment::EquipmentManager>()->GetRecipeEquipmentMainMaster(
            character.ProposalRecipeId);
    equipmentBanner.SetLock(!equipment);
    equipmentBanner.SetActive(equipment != nullptr);
    if (!equipment) return;
    equipmentBanner.Init(Format(MessageConstants::EquipmentSuggestText, equipment->EquipmentName),
                         Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
                             equipment->EquipmentSkillType, equipment->EquipmentSkill));
    equipmentBanner.SetEquipmentIcon(equipment->EquipmentId);
}

} // namespace Gui::Barrack
