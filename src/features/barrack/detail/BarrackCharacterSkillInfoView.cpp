#include "features/barrack/detail/BarrackCharacterSkillInfoView.h"

#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/barrack/detail/SkillLevelsPopup.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "features/skill/SkillManager.h"
#include "texts/SkillMessages.h"
#include "ui/buttons/LockedHint.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterSkillInfoView, Core::BaseBehaviour, FIELD("own", m_spSkillHandler),
               FIELD("ex", m_exSkillHandler), FIELD("awakening", m_awakeningSkillHandler),
               FIELD("special", m_equipSkillHandlers), FIELD("levels", m_levels));

using Engine::Format;

namespace {

constexpr const char* LevelFormat = "Lv {0}/{1}";

// Without a skill, invites the player to choose one.
void ShowLearnedSkill(BarrackBaseSkillHandler& slot, const SpecialSkills::Skill& skill) {
    if (!skill || !skill->MainMaster)
        return slot.ShowSkill(MessageConstants::NoSetting, "", MessageConstants::SetSkillMessage);
    slot.ShowSkill(skill->MainMaster->SpecialSkillName, Format(LevelFormat, skill->Level, skill->MaxLevel()),
                   skill->SpecialSkillText(), skill->MainMaster.Get());
    slot.ShowProgress(SpecialSkills::ProgressAt(*skill, skill->Exp).Fraction);
}

} // namespace

void BarrackCharacterSkillInfoView::SetCharactterSkillList(const UserCharacter& character,
                                                           const LearnAction& learn) {
    SetSpecialSkill(character);
    SetExSkill(character);
    SetAwakeningSkill(character);
    SetEquipSkill(character, learn);
}

void BarrackCharacterSkillInfoView::SetSpecialSkill(const UserCharacter& character) {
    m_spSkillHandler->SetTap({});
    const auto& skill = character->SkillMainMaster;
    if (!skill) return m_spSkillHandler->ActiveItem(false);
    const int32_t topLevel = skill->SkillLv;
    m_spSkillHandler->ShowSkill(skill->SkillName, Format(LevelFormat, character->SkillLevel, topLevel),
                                character->SkillText());
    const bool canStillRise = character->SkillLevel < topLevel;
    m_spSkillHandler->Host().GetComponent<LockedHint>()->SetEnabled(canStillRise); // tells how
}

void BarrackCharacterSkillInfoView::SetExSkill(const UserCharacter& character) {
    if (!character->IsExSkill()) return m_exSkillHandler->ActiveItem(false);
    if (const auto& skill = character->ExSkillMainMaster)
        m_exSkillHandler->ShowSkill(
            skill->ExSkillName, Format(LevelFormat, character->ExSkillLevel(), character->ExSkillLevelMax()),
            character->ExSkillText());
    else
        m_exSkillHandler->ShowLocked(MessageConstants::SkillLocked, Format(MessageConstants::NeedLimitCount,
                                                                           character->ExSkillReleaseCount()));
    m_exSkillHandler->SetTap([this, character] { m_levels->OpenExSkillInfoView(*character); });
}

void BarrackCharacterSkillInfoView::SetAwakeningSkill(const UserCharacter& character) {
    if (!character->IsAwakeningSkill()) return m_awakeningSkillHandler->ActiveItem(false);
    if (const auto& skill = character->AwakeningSkillMainMaster)
        m_awakeningSkillHandler->ShowSkill(skill->AwakeningSkillName, "", character->AwakeningSkillText());
    else
        m_awakeningSkillHandler->ShowLocked(MessageConstants::SkillLocked, MessageConstants::NeedAwakening);
    m_awakeningSkillHandler->SetTap([this, character] { m_levels->OpenAwakeningSkillInfoView(*character); });
}

void BarrackCharacterSkillInfoView::SetEquipSkill(const UserCharacter& character, const LearnAction& learn) {
    for (int32_t index = 0; index < std::ssize(m_equipSkillHandlers); ++index) {
        BarrackBaseSkillHandler& slot = *m_equipSkillHandlers[static_cast<size_t>(index)];
        const bool doesExist = index < character->SkillFrameCount();
        const bool isUnlocked = index < character->SkillReleaseCount();
        if (!doesExist) {
            slot.ActiveItem(false);
        } else if (!isUnlocked) {
            slot.ShowLocked(
                MessageConstants::DisableSetSkill,
                Format(MessageConstants::LockOpenMessage, character->GetSkillFrameReleaseLevel(index)));
            slot.SetTap({});
        } else {
            const int32_t position = index + 1;
            ShowLearnedSkill(slot, SpecialSkills::At(*character, position));
            slot.SetTap([learn, position] { learn(position); });
        }
    }
}

} // namespace Gui::Barrack
