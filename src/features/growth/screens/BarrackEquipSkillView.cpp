#include "features/growth/screens/BarrackEquipSkillView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "features/growth/screens/GrowthMotions.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/SkillMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipSkillView, SlidingPage, FIELD("card", m_characterCard), FIELD("skills", m_skills),
               FIELD("hint", m_hint), FIELD("empty", m_empty));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterManager;
using Engine::Format;

namespace {

const char* LetterOf(Core::BattleActionType type) {
    constexpr std::array Letters{"",
                                 Texts::BattleActionTypeBody,
                                 Texts::BattleActionTypeSpeed,
                                 Texts::BattleActionTypeStrength,
                                 Texts::BattleActionTypeTechnique,
                                 Texts::BattleActionTypeMental,
                                 Texts::BattleActionTypeKnowledge};
    const auto index = static_cast<size_t>(type);
    return index < Letters.size() ? Letters.at(index) : "";
}

} // namespace

void BarrackEquipSkillView::OpenEquipSkillView(const UserCharacter& character, int32_t position,
                                               Callback back, Learned learned) {
    m_selectedUserCharacter = character;
    m_frameIndex = position;
    m_back = std::move(back);
    m_learned = std::move(learned);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_Skill,
                                  [this] { SlideOut([this] { std::exchange(m_back, {})(); }); });
    m_characterCard->SetCharacterInfo(character);
    m_hint->SetText(Format(Texts::SetEquipSkillInfoMessage, LetterOf(static_cast<Core::BattleActionType>(
                                                                character->MainMaster->BattleUnitType))));
    SetItemList();
    SlideIn();
}

void BarrackEquipSkillView::SetItemList() {
    auto skills = Core::Library<CoreManager::User::UserManager>()->GetPlayer().GetEnableEquipSkillModels(
        *m_selectedUserCharacter);
    std::ranges::stable_sort(skills, [](const EquipSkillItem& a, const EquipSkillItem& b) {
        return std::pair(-a->Rarity, a->MasterId) < std::pair(-b->Rarity, b->MasterId);
    });
    m_empty->SetActive(skills.empty());
    const size_t count = skills.size();
    m_skills->Show<BarrackBaseSkillHandler>(
        count, [this, skills = std::move(skills)](BarrackBaseSkillHandler& cell, size_t row) {
            const EquipSkillItem& skill = skills[row];
            cell.ShowSkill(Format("★{0} {1} x{2}", skill->Rarity / 10, skill->MainMaster->SpecialSkillName,
                                  skill->Count),
                           "", skill->SpecialSkillText(), skill->MainMaster.Get());
            cell.SetTap([this, skill] { OnClickEquipSkill(skill); });
        });
}

void BarrackEquipSkillView::OnClickEquipSkill(const EquipSkillItem& skill) {
    AlertPopupManager::Ask(Format(Texts::EquipSkillConfirmMessage, skill->MainMaster->SpecialSkillName),
                           {.Then = WhileHere([this, skill] { EquipSkillStart(skill); })});
}

void BarrackEquipSkillView::EquipSkillStart(const EquipSkillItem& skill) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->EquipSkill(m_selectedUserCharacter->ObjectCd, m_frameIndex,
                                                  skill->MainMaster->SpecialSkillId, skill->Rarity,
                                                  WhileHere([this] { EquipFinished(); }));
}

void BarrackEquipSkillView::EquipFinished() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    const auto skill = SpecialSkills::At(*m_selectedUserCharacter, m_frameIndex);
    const Callback leave = WhileHere([this, skill] {
        SlideOut([this, skill] {
            if (skill)
                m_learned(skill);
            else
                std::exchange(m_back, {})();
        });
    });
    if (!skill) return leave();
    GrowthMotions::OpenNewSkill(*this, *m_selectedUserCharacter, *skill, leave);
}

} // namespace Gui::Barrack
