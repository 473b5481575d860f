#include "features/growth/screens/GrowthMotions.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/text/Format.h"
#include "features/character/CharacterEvolutionType.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/growth/BarrackLimitupViewParams.h"
#include "ui/EventSystemUtils.h"
#include "ui/LabelUtils.h"
#include "ui/effects/MotionHelper.h"

namespace Gui::Barrack {

using CoreManager::Character::CharacterEvolutionType;
using CoreManager::Character::CharacterEvolutionTypeExtention;
using Names = AssetBundleNameConst;

namespace {

constexpr int32_t MaterialPlaces = 8, AwakeningMarks = 8;

GrowthMotions::Callback ThenTouches(GrowthMotions::Callback finished) {
    return [finished = std::move(finished)] {
        EventSystemUtils::Instance()->SetEventSystem(true);
        if (finished) finished(); // may take them away again
    };
}

void ShowCharacter(MotionHelper& motion, int32_t characterAssetName) {
    motion.ShowFigure("Character/Figure",
                      Engine::Format(Names::AssetName_CharacterSkeleton, characterAssetName), "info");
}

void ShowCard(MotionHelper& motion, const char* place, int32_t cardId) {
    const std::string card = Engine::Format(Names::AssetName_CharacterCard, cardId);
    motion.ShowPicture(place, card, card);
}

} // namespace

void GrowthMotions::OpenLevelup(Core::BaseBehaviour& owner, const Character& character,
                                const BarrackLimitupViewParams& before, const BarrackLimitupViewParams& after,
                                Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_levelup_motion,
        [before, after, figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            for (const auto& [place, value] :
                 {std::pair("Total", after.Total), std::pair("Hp", after.Hp),
                  std::pair("Attack", after.Attack), std::pair("Defense", after.Defense)})
                motion.SetText(Engine::Format("Result/Stats/{0}/Value", place),
                               LabelUtils::GetNumberToThirdPointString(value));
            motion.Show("Result/Released/Skill", before.SkillFrameAmount < after.SkillFrameAmount);
            motion.Show("Result/Released/Equipment", before.EquipFrameAmount < after.EquipFrameAmount);
        },
        ThenTouches(std::move(finished)));
}

void GrowthMotions::OpenCollectiveLevelup(Core::BaseBehaviour& owner, Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_collective_character_levelup_motion, [](MotionHelper&) {},
        ThenTouches(std::move(finished)));
}

void GrowthMotions::OpenEvolution(Core::BaseBehaviour& owner, const Character& character,
                                  const std::vector<int32_t>& materialItemIds, Callback finished) {
    const int32_t count = character.AwakeningCount;
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_evolution_motion,
        [count, materialItemIds, before = character.GetCharacterCardImageId(count - 1),
         after = character.GetCharacterCardImageId(count)](MotionHelper& motion) {
            ShowCard(motion, "Before", before);
            ShowCard(motion, "After", after);
            for (int32_t i = 0; i < MaterialPlaces && i < std::ssize(materialItemIds); ++i) {
                const std::string place = Engine::Format("Material{0}", i + 1);
                const auto [bundle, asset] =
                    AssetBundleUtils::NamesOf(Core::ItemType::EvolveToLowRarity, materialItemIds[i]);
                motion.Show(place, true);
                motion.ShowPicture(place, bundle, asset);
            }
            for (int32_t i = 0; i < AwakeningMarks; ++i)
                motion.Show(Engine::Format("Awakenings/{0}", i + 1), i < count);
            const bool isPromotion =
                CharacterEvolutionTypeExtention::GetType(count) == CharacterEvolutionType::NORMAL;
            motion.Show("Promotion", isPromotion);
            motion.Show("Awakening", !isPromotion);
        },
        ThenTouches(std::move(finished)));
}

void GrowthMotions::OpenEquipmentFrameRelease(Core::BaseBehaviour& owner, const Character& character,
                                              Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_levelup_motion,
        [figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            motion.SetText("Result/Words", "装備数アップ！");
            motion.Show("Result/Stats", false);
            motion.Show("Result/More", true);
        },
        ThenTouches(std::move(finished)));
}

void GrowthMotions::OpenNewSkill(Core::BaseBehaviour& owner, const Character& character,
                                 const std::string& skillName, Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_levelup_motion,
        [skillName, figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            motion.SetText("Result/Words", skillName + "を習得！");
            motion.Show("Result/Stats", false);
        },
        ThenTouches(std::move(finished)));
}

} // namespace Gui::Barrack
