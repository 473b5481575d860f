#include "features/growth/screens/BarrackEquipSkillView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/growth/SpecialSkills.h"
#include "features/growth/screens/GrowthMotions.h"
#include "features/skill/SkillUtils.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "records/Rarity.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/SkillMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipSkillView, SlidingPage, FIELD("card", m_characterCard), FIELD("skills", m_skills),
               FIELD("status", m_lockStatus), FIELD("hint", m_skillUnlockDescription),
               FIELD("empty", m_empty), FIELD("learn", m_equipSkill));
COMPONENT_TYPE(BarrackEquipSkillItemHandler, ScrollItemHandler, FIELD("picture", m_skillIcon),
               FIELD("name", m_skillName), FIELD("description", m_skillDescription),
               FIELD("wait", m_skillActionWaitTimeGauge), FIELD("button", m_equipmentSkillButton),
               FIELD("selected", m_selecteMask));

namespace Texts = MessageConstants;
using CoreManager::Character::CharacterManager;
using Engine::Format;

namespace {

const char* LetterOf(Core::BattleActionType type) {
    // By Core::BattleActionType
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

void BarrackEquipSkillItemHandler::SetItemData(const CoreManager::Character::UserEquipSkillItemModel& skill,
                                               bool isSelected, Callback select) {
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(
        Core::ItemType::InstructionSkillItems,
        CoreManager::Skill::SkillUtils::GetCharacterSpecialSkillIconId(skill.MasterId));
    m_picture.ShowFrom(bundle, asset, BarrackContext::AddUnloadList, IntoImage(m_skillIcon));
    const int32_t stars = Core::StarsOf(skill.Rarity);
    m_skillName->SetText(Format("★{0} {1} x{2}", stars, skill.MainMaster->SpecialSkillName, skill.Count));
    m_skillDescription->SetText(HyphenationJpnUtils::GetText(skill.SpecialSkillText(), *m_skillDescription));
    m_skillActionWaitTimeGauge->SetGauge(skill.MainMaster.Get());
    m_selecteMask->SetActive(isSelected);
    Listen(m_equipmentSkillButton, Core::SeType::MenuSelect, std::move(select));
}

void BarrackEquipSkillView::OnCreated() {
    Listen(m_equipSkill, [this] { OnClickEquipSkill(); });
}

void BarrackEquipSkillView::OpenEquipSkillView(const UserCharacter& character, int32_t position,
                                               Callback back, Learned learned) {
    m_selectedUserCharacter = character;
    m_frameIndex = position;
    m_back = std::move(back);
    m_learned = std::move(learned);
    Host().SetActive(true);
    BarrackContext::SetHeaderInfo(Texts::CharacterHeader_Skill, [this] { GoBack(); });
    m_characterCard->SetCharacterInfo(character);
    m_lockStatus->SetText(Texts::NoSetting);
    m_skillUnlockDescription->SetText(
        Format(Texts::SetEquipSkillInfoMessage,
               LetterOf(static_cast<Core::BattleActionType>(character->MainMaster->BattleUnitType))));
    SetItemList();
    SlideIn();
}

void BarrackEquipSkillView::SetItemList() {
    auto skills = CoreManager::User::Player().GetEnableEquipSkillModels(*m_selectedUserCharacter);
    // The rarest first
    std::ranges::stable_sort(skills, [](const EquipSkillItem& a, const EquipSkillItem& b) {
        return std::pair(-a->Rarity, a->MasterId) < std::pair(-b->Rarity, b->MasterId);
    });
    m_empty->SetActive(skills.empty());
    SelecteItem(nullptr);
    const size_t count = skills.size(); // counted before the lambda takes the list
    m_skills->GoTo(0);
    m_skills->Show<BarrackEquipSkillItemHandler>(
        count, [this, skills = std::move(skills)](BarrackEquipSkillItemHandler& cell, size_t row) {
            const EquipSkillItem& skill = skills[row];
            cell.SetItemData(*skill, skill == m_selectedUserEquipSkillItem, [this, skill] {
                SelecteItem(skill);
                m_skills->Refill();
            });
        });
}

void BarrackEquipSkillView::SelecteItem(const EquipSkillItem& skill) {
    m_selectedUserEquipSkillItem = skill;
    m_equipSkill->SetInteractable(static_cast<bool>(skill));
}

void BarrackEquipSkillView::OnClickEquipSkill() {
    const EquipSkillItem skill = m_selectedUserEquipSkillItem;
    AlertPopupManager::Ask(Format(Texts::EquipSkillConfirmMessage, skill->MainMaster->SpecialSkillName),
                           {.Then = IfAlive([this, skill] { EquipSkillStart(skill); })});
}

void BarrackEquipSkillView::EquipSkillStart(const EquipSkillItem& skill) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->EquipSkill(m_selectedUserCharacter->ObjectCd, m_frameIndex,
                                                  skill->MainMaster->SpecialSkillId, skill->Rarity,
                                                  IfAlive([this] { EquipFinished(); }));
}

void BarrackEquipSkillView::EquipFinished() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    const auto skill = SpecialSkills::At(*m_selectedUserCharacter, m_frameIndex);
    if (!skill) return GoBack();
    const Callback leave = IfAlive([this, skill] { SlideOut([this, skill] { m_learned(skill); }); });
    GrowthMotions::OpenNewSkill(*this, *m_selectedUserCharacter, *skill, leave);
}

void BarrackEquipSkillView::GoBack() {
    SlideOut([this] {
        const Callback back = std::exchange(m_back, {});
        back();
    });
}

} // namespace Gui::Barrack
