#include "features/town/widgets/map/MapMotionView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/ItemManager.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/MapManager.h"
#include "features/town/widgets/map/MapMotionHelper.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "records/SpecialEffectTypeExtension.h"
#include "texts/CommonMessages.h"
#include "texts/HomeMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Town {

using Core::Library;
using Core::VoiceType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(MapMotionView, Core::BaseBehaviour);

namespace {

void ShowCharacter(MapMotionHelper& motion, int32_t characterAssetName) {
    const std::string name =
        Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, characterAssetName);
    motion.ShowPicture("Character", name, name);
}

void PlayNewFacilityVoice() {
    constexpr int32_t BuildingIsNew = 3, Answer = 9;
    SoundManager::Instance()->PlayDialogue(VoiceType::Nimbet, BuildingIsNew, VoiceType::Cast4, Answer);
}

} // namespace

void MapMotionView::Play(const std::string& name, Callback callback, Start start) {
    MotionHelper::Play(
        *this, name,
        // The town's motions all have a MapMotionHelper.
        [start = std::move(start)](MotionHelper& motion) { start(static_cast<MapMotionHelper&>(motion)); },
        [this, callback = std::move(callback)] {
            // The tap that closed the motion needed input. Disable it again, as more motions may follow.
            TownMap::Of(*this).AllowInput(false);
            if (callback) callback();
        });
}

void MapMotionView::PlayLanding(const std::string& name, Callback callback) {
    Play(name, std::move(callback), [](MapMotionHelper&) {});
}

void MapMotionView::OpenProposalSkillLevelUpMotion(int32_t characterAssetName, const std::string& skillName,
                                                   const std::string& skillDescription, int32_t fromLevel,
                                                   int32_t toLevel, Callback callback) {
    Play(AssetBundleNameConst::AssetName_home_proposal_skill_levelup_motion, std::move(callback),
         [=](MapMotionHelper& motion) {
             motion.SetText("Skill/Name", skillName);
             motion.SetText("Skill/Description", skillDescription);
             motion.SetText("Skill/From", std::to_string(fromLevel));
             motion.SetText("Skill/To", std::to_string(toLevel));
             ShowCharacter(motion, characterAssetName);
             SoundManager::Instance()->LoadVoiceData(VoiceType::Cast1, [] {
                 constexpr int32_t SkillHasGrown = 10; // a voice line
                 SoundManager::Instance()->PlayVoice(VoiceType::Cast1, SkillHasGrown);
             });
         });
}

void MapMotionView::OpenEquipmentRecipeSuggest(
    int32_t characterAssetName, const CoreManager::Equipment::EquipmentMainMasterModel& equipment,
    std::function<void(bool isBlacksmithWanted)> callback) {
    const std::string name = equipment.EquipmentName;
    const std::string description = Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
        equipment.EquipmentSkillType, equipment.EquipmentSkill);
    const std::string icon = Engine::Format(AssetBundleNameConst::AssetName_Equipment, equipment.EquipmentId);
    const int32_t recipeItem = Library<CoreManager::Item::ItemManager>()->GetRecipeItemId(
        static_cast<Core::BattleActionType>(equipment.BattleUnitType));
    const std::string recipeIcon = Engine::Format(AssetBundleNameConst::AssetName_Item, recipeItem);

    // If the motion can't be loaded, the player is taken to the blacksmith to see the recipe there.
    const auto isBlacksmithWanted = std::make_shared<bool>(true);
    const auto start = [=](MapMotionHelper& motion) {
        *isBlacksmithWanted = false;
        motion.SetText("Equipment/Name", name);
        motion.SetText("Equipment/Description", description);
        motion.ShowPicture("Equipment/Icon", AssetBundleNameConst::BundleName_Equipment, icon);
        motion.ShowPicture("Equipment/Recipe", AssetBundleNameConst::BundleName_Item, recipeIcon);
        ShowCharacter(motion, characterAssetName);
        motion.ListenTo("Blacksmith", [isBlacksmithWanted, &motion] { // the button belongs to the motion
            if (!MapManager::HaveCurrentBuilding(CoreManager::Town::FacilityType::Blacksmith))
                return AlertPopupManager::Show(MessageConstants::HomeNoneBlackSmith,
                                               {.Button = MessageConstants::Button_Close});
            *isBlacksmithWanted = true;
            motion.CloseMotionEffect();
        });
    };
    Play(
        AssetBundleNameConst::AssetName_home_equipment_recipe_suggest_motion,
        [isBlacksmithWanted, callback = std::move(callback)] { callback(*isBlacksmithWanted); }, start);
}

void MapMotionView::BuildingSuggest(const std::string& facilityAssetName, Callback callback) {
    const Callback speakAfterwards = [callback = std::move(callback)] {
        if (callback) callback();
        PlayNewFacilityVoice();
    };
    Play(AssetBundleNameConst::AssetName_home_new_facility_motion, speakAfterwards,
         [=](MapMotionHelper& motion) {
             motion.ShowPicture("Facility", facilityAssetName, facilityAssetName);
         });
}

void MapMotionView::BuildingLevelUpSuggest(const FacilityModel& before, const FacilityModel& after,
                                           Callback callback) {
    const auto town = Library<CoreManager::Town::TownManager>();
    const std::string iconBefore = town->GetFacilityAssetName(before.FacilityId, /*isIcon=*/true);
    const std::string iconAfter = town->GetFacilityAssetName(after.FacilityId, /*isIcon=*/true);
    const bool isGrown = before.Level < after.Level; // otherwise it has only gained experience
    Play(AssetBundleNameConst::AssetName_home_building_levelup_motion, std::move(callback),
         [=](MapMotionHelper& motion) {
             motion.ShowPicture("Before", iconBefore, iconBefore);
             motion.ShowPicture("After", iconAfter, iconAfter);
             if (!isGrown) motion.SetText("Words", "施設づくりが進みました！");
         });
}

void MapMotionView::PeopleGrowth(int32_t amount, int32_t, Callback callback) {
    Play(AssetBundleNameConst::AssetName_home_peaple_growth_motion, std::move(callback),
         [=](MapMotionHelper& motion) { motion.SetText("Plate/Amount", std::to_string(amount)); });
}

void MapMotionView::TownMapLevelUp(Callback callback, MapLoadingAction mapLoadingAction) {
    Play(AssetBundleNameConst::AssetName_home_map_extension_motion, std::move(callback),
         [mapLoadingAction = std::move(mapLoadingAction)](MapMotionHelper& motion) {
             motion.SetMapLoadingAction(mapLoadingAction);
         });
}

} // namespace Gui::Town
