#include "features/growth/screens/GrowthMotions.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetBundleUtils.h"
#include "engine/text/Format.h"
#include "features/character/CharacterEvolutionType.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/BarrackLimitupViewParams.h"
#include "features/item/ItemManager.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "framework/sound/VoiceType.h"
#include "ui/effects/MotionHelper.h"

namespace Gui::Barrack {

using Core::Sound::SoundManager;
using CoreManager::Character::CharacterEvolutionType;
using CoreManager::Character::CharacterEvolutionTypeExtention;
using Names = AssetBundleNameConst;

namespace {

constexpr int32_t MaxMaterials = 8, AwakeningMarks = 8;

// Voice lines
constexpr int32_t ManyGrow = 2, SkillLearned = 3, LimitBroken = 6, ExSkillUnlocked = 9, SkillHasGrown = 10;

void ShowCharacter(MotionHelper& motion, int32_t characterAssetName, const char* animation = "info",
                   MotionHelper::Afterwards afterwards = MotionHelper::Afterwards::StandIdle) {
    motion.ShowFigure("Character/Figure",
                      Engine::Format(Names::AssetName_CharacterSkeleton, characterAssetName), animation,
                      afterwards);
}

void ShowCard(MotionHelper& motion, const char* place, int32_t cardId) {
    const std::string card = Engine::Format(Names::AssetName_CharacterCard, cardId);
    motion.ShowPicture(place, card, card);
}

void PlayPortrait(Core::BaseBehaviour& owner, const char* name, int32_t characterAssetName, int32_t voiceLine,
                  GrowthMotions::Callback finished) {
    MotionHelper::Play(
        owner, name,
        [characterAssetName, voiceLine](MotionHelper& motion) {
            const std::string picture = Engine::Format(Names::AssetName_CharacterFull, characterAssetName);
            motion.ShowPicture("Character", picture, picture);
            SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast1, voiceLine);
        },
        std::move(finished));
}

} // namespace

void GrowthMotions::OpenLevelup(Core::BaseBehaviour& owner, const Character& character,
                                const BarrackLimitupViewParams& before, const BarrackLimitupViewParams& after,
                                Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_levelup_motion,
        [before, after, figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            const auto show = [&motion](const char* stat, int32_t oldValue, int32_t newValue) {
                const std::string row = Engine::Format("Result/Stats/{0}/", stat);
                motion.SetText(row + "Before", std::to_string(oldValue));
                motion.SetText(row + "After", std::to_string(newValue));
            };
            show("Level", before.Level, after.Level);
            show("Total", before.Total, after.Total);
            show("Hp", before.Hp, after.Hp);
            show("Attack", before.Attack, after.Attack);
            show("Defense", before.Defense, after.Defense);
            motion.Show("Result/Released/Skill", before.SkillFrameAmount < after.SkillFrameAmount);
            motion.Show("Result/Released/Equipment", before.EquipFrameAmount < after.EquipFrameAmount);
        },
        std::move(finished));
}

void GrowthMotions::OpenCollectiveLevelup(Core::BaseBehaviour& owner, Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_collective_character_levelup_motion,
        [](MotionHelper&) { SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast5, ManyGrow); },
        std::move(finished));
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
            for (int32_t i = 0; i < MaxMaterials && i < std::ssize(materialItemIds); ++i) {
                const std::string place = Engine::Format("Material{0}", i + 1);
                // The pictures of all awakening items are named alike, whatever their type.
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
            SoundManager::Instance()->PlaySe(Core::SeType::JngCommon);
        },
        std::move(finished));
}

void GrowthMotions::OpenEquipmentFrameRelease(Core::BaseBehaviour& owner, const Character& character,
                                              Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_character_levelup_motion,
        [figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            motion.SetText("Result/Words", "装備欄が解放！");
            motion.Show("Result/Stats", false);
            motion.Show("Result/More", true);
        },
        std::move(finished));
}

void GrowthMotions::OpenNewSkill(Core::BaseBehaviour& owner, const Character& character,
                                 const CoreManager::Character::UserEquipSkillModel& skill,
                                 Callback finished) {
    const auto& main = *skill.MainMaster;
    const int32_t icon =
        Core::Library<CoreManager::Item::ItemManager>()->GetEquipSkillIconName(main.SpecialSkillType);
    MotionHelper::Play(
        owner, Names::AssetName_barrack_learn_new_skill_motion,
        [icon, name = main.SpecialSkillName, text = skill.SpecialSkillText(),
         figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure);
            const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::SkillExpUpItem, icon);
            motion.ShowPicture("Result/Skill/Icon", bundle, asset);
            motion.SetText("Result/Skill/Name", name);
            motion.SetText("Result/Skill/Description", text);
            SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast1, SkillLearned);
        },
        std::move(finished));
}

void GrowthMotions::OpenExceedLimitup(Core::BaseBehaviour& owner, const Character& character,
                                      Callback finished) {
    PlayPortrait(owner, Names::AssetName_barrack_exceed_limitup_motion,
                 character.MainMaster->CharacterAssetname, LimitBroken, std::move(finished));
}

void GrowthMotions::OpenExSkillUnlock(Core::BaseBehaviour& owner, const Character& character,
                                      Callback finished) {
    PlayPortrait(owner, Names::AssetName_barrack_exskill_unlock_motion,
                 character.MainMaster->CharacterAssetname, ExSkillUnlocked, std::move(finished));
}

void GrowthMotions::OpenSkillLevelup(Core::BaseBehaviour& owner, const Character& character,
                                     int32_t levelBefore, int32_t levelAfter, Callback finished) {
    MotionHelper::Play(
        owner, Names::AssetName_barrack_skill_levelup_motion,
        [levelBefore, levelAfter, figure = character.MainMaster->CharacterAssetname](MotionHelper& motion) {
            ShowCharacter(motion, figure, "special", MotionHelper::Afterwards::KeepPose);
            motion.SetText("Result/Level/Before", Engine::Format("Lv {0} >", levelBefore));
            motion.SetText("Result/Level/After", Engine::Format("Lv {0}", levelAfter));
            SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast1, SkillHasGrown);
        },
        std::move(finished));
}

} // namespace Gui::Barrack
