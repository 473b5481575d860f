#include "features/deck/widgets/PvpCharacterDetailView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BarrackEquipItemHandler.h"
#include "features/equipment/widgets/EquipSlots.h"
#include "features/equipment/widgets/EquipmentInfoView.h"
#include "features/equipment/widgets/PvpQualityInfoView.h"
#include "features/growth/SpecialSkills.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "texts/SkillMessages.h"
#include "ui/buttons/ImageToggleViewHandler.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(PvpCharacterDetailView, SlidingPage, FIELD("card", m_characterImageHandler),
               FIELD("panel", m_InfoPanelCG), FIELD("pages", m_pages), FIELD("dots", m_pageViewPoints),
               FIELD("previous", m_leftArrow), FIELD("next", m_rightArrow), FIELD("close", m_closeButton),
               FIELD("info", m_characterInfoView), FIELD("skills", m_skills),
               FIELD("equipment", m_equipItemHandlers), FIELD("nickname", m_charaPosition),
               FIELD("name", m_charaName), FIELD("total", m_total), FIELD("item", m_equipmentInfoView),
               FIELD("noItem", m_noSelectedMessage), FIELD("arts", m_qualityInfoView),
               FIELD("gotoEquipment", m_gotoEquipmentButton));

using CoreManager::Character::UserCharacterModel;
using CoreManager::Character::UserEquipSkillModel;
using Engine::Format;

namespace {

constexpr float PageFadeTime = 0.2f;

// Returns the records that belong to this character.
template <class Record> PvpCharacterDetailModel::List<Record>
OfCharacter(const PvpCharacterDetailModel::List<Record>& records, const std::string& characterCd) {
    PvpCharacterDetailModel::List<Record> own;
    for (const auto& record : records)
        if (record->CharacterCd == characterCd) own.push_back(record);
    return own;
}

std::string LevelText(int32_t level, int32_t maxLevel) {
    return Format("Lv {0}/{1}", level, maxLevel);
}

// Shows a place for a special skill, counted from 0: the skill there, that it is free, or what unlocks it.
void ShowSpecialSkill(Barrack::BarrackBaseSkillHandler& slot, const UserCharacterModel& character,
                      int32_t place, const PvpCharacterDetailModel::List<UserEquipSkillModel>& learned) {
    using namespace MessageConstants;
    if (place >= character.SkillReleaseCount())
        return slot.ShowLocked(DisableSetSkill,
                               Format(SkillFrameUnlockMessage, character.GetSkillFrameReleaseLevel(place)));
    const auto found =
        std::ranges::find(learned, place + 1, [](const auto& skill) { return skill->Position; });
    if (found == learned.end() || !(*found)->MainMaster)
        return slot.ShowSkill(NoSetting, "", NoneSkillMessage);
    const UserEquipSkillModel& skill = **found;
    slot.ShowSkill(skill.MainMaster->SpecialSkillName, LevelText(skill.Level, skill.MaxLevel()),
                   skill.SpecialSkillText(), skill.MainMaster.Get());
    slot.ShowProgress(Barrack::SpecialSkills::ProgressAt(skill, skill.Exp).Fraction);
}

} // namespace

PvpCharacterDetailModel PvpCharacterDetailModel::OfPlayer(const Character& character) {
    const auto& player = CoreManager::User::Player();
    return {character, player.UserEquipments, player.UserProficiencies, player.UserEquipSkills,
            /*GotoEquipmentAction=*/{}};
}

void PvpCharacterDetailView::OnCreated() {
    Listen(m_leftArrow, [this] { TurnPage(-1); });
    Listen(m_rightArrow, [this] { TurnPage(1); });
    Listen(m_closeButton, [this] { SlideOut(); });
    Listen(m_gotoEquipmentButton,
           [this] { SlideOut([this] { m_model.GotoEquipmentAction(m_model.UserCharacter); }); });
}

void PvpCharacterDetailView::Open(const PvpCharacterDetailModel& detailModel,
                                  const UnloadListAction& addUnloadList, PvpCharacterDetailPanel panelType) {
    Host().SetActive(true);
    m_model = detailModel;
    m_addUnloadList = addUnloadList;
    m_pageIndex = static_cast<int32_t>(panelType);
    m_characterImageHandler->SetCharacterInfo(m_model.UserCharacter, addUnloadList);
    m_gotoEquipmentButton->Host().SetActive(static_cast<bool>(m_model.GotoEquipmentAction));
    SetInfoPanel();
    m_pages.at(static_cast<size_t>(PvpCharacterDetailPanel::Skill))
        ->GetComponent<Engine::ScrollView>()
        ->SetVerticalPosition(1); // the top
    m_fade.Kill();
    m_InfoPanelCG->SetAlpha(1);
    SlideIn();
}

void PvpCharacterDetailView::TurnPage(int32_t by) {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Swipe);
    m_pageIndex = std::clamp(m_pageIndex + by, 0, static_cast<int32_t>(m_pages.size()) - 1);
    m_fade.Kill();
    m_fade = m_InfoPanelCG->FadeTo(0, PageFadeTime).SetEase(Engine::Ease::Linear);
    m_fade.OnComplete(this, [this] {
        SetInfoPanel();
        m_fade = m_InfoPanelCG->FadeTo(1, PageFadeTime).SetEase(Engine::Ease::Linear);
    });
}

void PvpCharacterDetailView::SetInfoPanel() {
    for (int32_t page = 0; page < std::ssize(m_pages); ++page) {
        m_pages[static_cast<size_t>(page)]->SetActive(page == m_pageIndex);
        m_pageViewPoints.at(static_cast<size_t>(page))->ActiveToggle(page == m_pageIndex);
    }
    m_leftArrow->Host().SetActive(m_pageIndex > 0);
    m_rightArrow->Host().SetActive(m_pageIndex + 1 < std::ssize(m_pages));
    switch (static_cast<PvpCharacterDetailPanel>(m_pageIndex)) {
    case PvpCharacterDetailPanel::Chara:
        return m_characterInfoView->SetCharacterInfo(m_model.UserCharacter, m_addUnloadList);
    case PvpCharacterDetailPanel::Skill:
        return SetCharacterSkillInfo();
    case PvpCharacterDetailPanel::Equip:
        return SetCharacterEquipmentInfo();
    }
}

void PvpCharacterDetailView::SetCharacterSkillInfo() {
    using namespace MessageConstants;
    const UserCharacterModel& character = *m_model.UserCharacter;
    // The skills fill the slots from the top.
    auto firstFree = m_skills.begin();
    const auto nextSlot = [&firstFree]() -> Barrack::BarrackBaseSkillHandler& {
        Barrack::BarrackBaseSkillHandler& slot = **firstFree;
        ++firstFree;
        return slot;
    };

    if (const auto& skill = character.SkillMainMaster)
        nextSlot().ShowSkill(skill->SkillName, LevelText(character.SkillLevel, skill->SkillLv),
                             character.SkillText());
    if (character.IsExSkill()) {
        if (const auto& skill = character.ExSkillMainMaster)
            nextSlot().ShowSkill(skill->ExSkillName,
                                 LevelText(character.ExSkillLevel(), character.ExSkillLevelMax()),
                                 character.ExSkillText());
        else
            nextSlot().ShowLocked(SkillLocked, Format(NeedLimitCount, character.ExSkillReleaseCount()));
    }
    if (character.IsAwakeningSkill()) {
        if (const auto& skill = character.AwakeningSkillMainMaster)
            nextSlot().ShowSkill(skill->AwakeningSkillName, "", character.AwakeningSkillText());
        else
            nextSlot().ShowLocked(SkillLocked, NeedAwakening);
    }
    const auto learned = OfCharacter(m_model.EquipSkills, character.ObjectCd);
    for (int32_t place = 0; place < character.SkillFrameCount() && firstFree != m_skills.end(); ++place)
        ShowSpecialSkill(nextSlot(), character, place, learned);

    std::for_each(m_skills.begin(), firstFree, [](const auto& shown) { shown->SetTap({}); });
    std::for_each(firstFree, m_skills.end(), [](const auto& unused) { unused->ActiveItem(false); });
}

void PvpCharacterDetailView::SetCharacterEquipmentInfo() {
    const UserCharacterModel& character = *m_model.UserCharacter;
    auto worn = OfCharacter(m_model.UserEquipments, character.ObjectCd);
    std::ranges::stable_sort(worn, std::greater(),
                             [](const auto& item) { return item->MainMaster->EquipmentRarity; });
    m_charaPosition->SetText(character.MainMaster->Nickname);
    m_charaName->SetText(character.MainMaster->CharacterName);
    m_total->SetText(std::to_string(character.GetTotalByCurrentEquipment(worn)));

    const auto slots = EquipSlot::Of(character);
    for (size_t i = 0; i < m_equipItemHandlers.size(); ++i) {
        Barrack::BarrackEquipItemHandler& tile = *m_equipItemHandlers[i];
        tile.Host().SetActive(i < slots.size());
        if (i >= slots.size()) continue;
        const UserEquipment item = i < worn.size() ? worn[i] : nullptr;
        if (slots[i].IsOpen())
            tile.SetEquipmentInfoAndAction(item, [this, item] { SelectEquipedItem(item); });
        else
            tile.SetLockCondition(slots[i].Condition);
    }

    auto mastered = OfCharacter(m_model.Proficiencies, character.ObjectCd);
    std::erase_if(mastered, [](const auto& art) { return art->IsMastered != 1; });
    m_qualityInfoView->Open(mastered);
    SelectEquipedItem(nullptr);
}

void PvpCharacterDetailView::SelectEquipedItem(const UserEquipment& equipment) {
    m_equipmentInfoView->Host().SetActive(static_cast<bool>(equipment));
    m_noSelectedMessage->SetActive(!equipment);
    for (const auto& tile : m_equipItemHandlers)
        tile->SwitchSelectStatus(equipment && tile->ShownEquipment() == equipment);
    if (!equipment) return;
    const auto proficiencies = OfCharacter(m_model.Proficiencies, m_model.UserCharacter->ObjectCd);
    const auto found = std::ranges::find(proficiencies, equipment->MasterId,
                                         [](const auto& proficiency) { return proficiency->EquipmentId; });
    m_equipmentInfoView->SetEquipmentInfo(equipment, m_model.UserCharacter,
                                          found == proficiencies.end() ? nullptr : *found, m_addUnloadList);
}

} // namespace Gui
