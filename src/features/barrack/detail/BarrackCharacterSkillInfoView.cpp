#include "features/barrack/detail/BarrackCharacterSkillInfoView.h"

#include "engine/text/Format.h"
#include "features/barrack/detail/SkillLevelsPopup.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "features/skill/SkillManager.h"
#include "framework/LibraryManager.h"
#include "texts/SkillMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterSkillInfoView, Core::BaseBehaviour, FIELD("own", m_spSkillHandler),
               FIELD("ex", m_exSkillHandler), FIELD("awakening", m_awakeningSkillHandler),
               FIELD("special", m_equipSkillHandlers), FIELD("levels", m_levels));

using Engine::Format;

namespace {

constexpr const char* LevelFormat = "Lv {0}/{1}";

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
    m_spSkillHandler->ShowSkill(skill->SkillName, Format(LevelFormat, character->SkillLevel, skill->SkillLv),
                                character->SkillText());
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
    const auto learned =
        Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacterEquipSkills(*character);
    for (size_t place = 0; place < m_equipSkillHandlers.size(); ++place) {
        BarrackBaseSkillHandler& slot = *m_equipSkillHandlers[place];
        const auto index = static_cast<int32_t>(place);
        if (index >= character->SkillFrameCount()) {
            slot.ActiveItem(false);
            continue;
        }
        if (index >= character->SkillReleaseCount()) {
            slot.ShowLocked(
                MessageConstants::DisableSetSkill,
                Format(MessageConstants::LockOpenMessage, character->GetSkillFrameReleaseLevel(index)));
            slot.SetTap({});
            continue;
        }
        const auto skill =
            std::ranges::find_if(learned, [index](const auto& one) { return one->Position == index + 1; });
        if (skill != learned.end() && (*skill)->MainMaster) {
            slot.ShowSkill((*skill)->MainMaster->SpecialSkillName,
                           Format(LevelFormat, (*skill)->Level, (*skill)->MaxLevel()),
                           (*skill)->SpecialSkillText(), (*skill)->MainMaster.Get());
            slot.ShowProgress(SpecialSkills::ProgressAt(**skill, (*skill)->Exp).Fraction);
        } else {
            slot.ShowSkill(MessageConstants::NoSetting, "", MessageConstants::SetSkillMessage);
        }
        slot.SetTap([learn, index] { learn(index + 1); });
    }
}

} // namespace Gui::Barrack
