#include "features/deck/widgets/PvpCharacterDetailView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/widgets/CharacterPreviewBanner.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BarrackEquipItemHandler.h"
#include "features/equipment/widgets/EquipPlaces.h"
#include "features/equipment/widgets/PvpQualityInfoView.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "network/player/UserManager.h"
#include "texts/SkillMessages.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(PvpCharacterDetailView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("panel", m_InfoPanelCG), FIELD("pages", m_pages), FIELD("dots", m_pageViewPoints),
               FIELD("previous", m_leftArrow), FIELD("next", m_rightArrow), FIELD("close", m_closeButton),
               FIELD("shade", m_shade), FIELD("card", m_characterImage), FIELD("info", m_characterInfoView),
               FIELD("skills", m_skills), FIELD("equipment", m_equipItemHandlers),
               FIELD("item", m_equipInfoPanel), FIELD("noItem", m_noSelectedMessage),
               FIELD("itemName", m_equipmentName), FIELD("attack", m_attack), FIELD("defence", m_defense),
               FIELD("effect", m_spEffect), FIELD("art", m_quality), FIELD("arts", m_qualityInfoView),
               FIELD("gotoEquipment", m_gotoEquipmentButton));

using Engine::Format;

namespace {

// What the lists tell of this character.
template <class Record> PvpCharacterDetailModel::List<Record>
OfCharacter(const PvpCharacterDetailModel::List<Record>& records, const std::string& characterCd) {
    PvpCharacterDetailModel::List<Record> own;
    for (const auto& record : records)
        if (record->CharacterCd == characterCd) own.push_back(record);
    return own;
}

struct Skill {
    std::string Name, Text, Level;
};

std::vector<Skill> SkillsOf(const PvpCharacterDetailModel& model) {
    using namespace MessageConstants;
    const CoreManager::Character::UserCharacterModel& character = *model.UserCharacter;
    const auto level = [](int32_t now, int32_t most) { return Format("Lv {0}/{1}", now, most); };
    std::vector<Skill> skills;
    if (const auto& skill = character.SkillMainMaster)
        skills.push_back(
            {skill->SkillName, character.SkillText(), level(character.SkillLevel, skill->SkillLv)});
    if (character.IsExSkill()) {
        if (const auto& skill = character.ExSkillMainMaster)
            skills.push_back({skill->ExSkillName, character.ExSkillText(),
                              level(character.ExSkillLevel(), character.ExSkillLevelMax())});
        else
            skills.push_back({SkillLocked, Format(NeedLimitCount, character.ExSkillReleaseCount())});
    }
    if (character.IsAwakeningSkill()) {
        if (const auto& skill = character.AwakeningSkillMainMaster)
            skills.push_back({skill->AwakeningSkillName, character.AwakeningSkillText()});
        else
            skills.push_back({SkillLocked, NeedAwakening});
    }
    const auto learned = OfCharacter(model.EquipSkills, character.ObjectCd);
    for (int32_t place = 0; place < character.SkillFrameCount(); ++place) {
        const auto skill =
            std::ranges::find(learned, place + 1, [](const auto& skill) { return skill->Position; });
        if (place >= character.SkillReleaseCount())
            skills.push_back({DisableSetSkill,
                              Format(SkillFrameUnlockMessage, character.GetSkillFrameReleaseLevel(place))});
        else if (skill == learned.end() || !(*skill)->MainMaster)
            skills.push_back({NoSetting, NoneSkillMessage});
        else
            skills.push_back({(*skill)->MainMaster->SpecialSkillName, (*skill)->SpecialSkillText(),
                              level((*skill)->Level, (*skill)->MaxLevel())});
    }
    return skills;
}

} // namespace

PvpCharacterDetailModel PvpCharacterDetailModel::OfPlayer(const Character& character) {
    const auto& player = Core::Library<CoreManager::User::UserManager>()->GetPlayer();
    return {character, player.UserEquipments, player.UserProficiencies, player.UserEquipSkills, {}};
}

void PvpCharacterDetailView::OnCreated() {
    Listen(
        m_leftArrow, [this] { Leaf(-1); }, Core::SeType::Swipe);
    Listen(
        m_rightArrow, [this] { Leaf(1); }, Core::SeType::Swipe);
    for (const auto& button : {m_closeButton, m_shade})
        Listen(
            button, [this] { Close(); }, Core::SeType::Cancel);
    Listen(m_gotoEquipmentButton,
           [this] { Close([this] { m_model.GotoEquipmentAction(m_model.UserCharacter); }); });
}

void PvpCharacterDetailView::Open(const PvpCharacterDetailModel& detailModel,
                                  const UnloadListAction& addUnloadList, PvpCharacterDetailPanel panelType) {
    Host().SetActive(true);
    m_model = detailModel;
    m_addUnloadList = addUnloadList;
    m_pageIndex = static_cast<int32_t>(panelType);
    m_card.Show(Format(AssetBundleNameConst::AssetName_CharacterCard,
                       m_model.UserCharacter->GetCurrentCharacterCardImageId()),
                addUnloadList, Onto(m_characterImage));
    m_gotoEquipmentButton->Host().SetActive(static_cast<bool>(m_model.GotoEquipmentAction));
    SetInfoPanel();
    m_InfoPanelCG->SetAlpha(1);
    OpenPopupWindow(*m_window);
}

void PvpCharacterDetailView::Leaf(int32_t by) {
    FadeOutCanvas(*m_InfoPanelCG, 0, 0.1f, [this, by] {
        m_pageIndex += by;
        SetInfoPanel();
        FadeInCanvas(*m_InfoPanelCG, 0, 0.1f);
    });
}

void PvpCharacterDetailView::SetInfoPanel() {
    for (int32_t page = 0; page < std::ssize(m_pages); ++page) {
        m_pages[static_cast<size_t>(page)]->SetActive(page == m_pageIndex);
        m_pageViewPoints.at(static_cast<size_t>(page))->SetActive(page == m_pageIndex);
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
    const std::vector<Skill> skills = SkillsOf(m_model);
    for (size_t i = 0; i < m_skills.size(); ++i) {
        m_skills[i]->SetActive(i < skills.size());
        if (i >= skills.size()) continue;
        m_skills[i]->SetLock(false);
        m_skills[i]->Init(skills[i].Name, skills[i].Text, skills[i].Level);
    }
}

void PvpCharacterDetailView::SetCharacterEquipmentInfo() {
    const CoreManager::Character::UserCharacterModel& character = *m_model.UserCharacter;
    auto worn = OfCharacter(m_model.UserEquipments, character.ObjectCd);
    std::ranges::stable_sort(worn, std::greater(),
                             [](const auto& item) { return item->MainMaster->EquipmentRarity; });
    const auto places = EquipPlace::Of(character);
    for (size_t i = 0; i < m_equipItemHandlers.size(); ++i) {
        Barrack::BarrackEquipItemHandler& tile = *m_equipItemHandlers[i];
        tile.Host().SetActive(i < places.size());
        if (i >= places.size()) continue;
        const UserEquipment item = i < worn.size() ? worn[i] : nullptr;
        if (places[i].IsOpen())
            tile.SetEquipmentInfoAndAction(item, [this, item] { SelectEquipedItem(item); });
        else
            tile.SetLockCondition(places[i].Condition);
    }
    auto mastered = OfCharacter(m_model.Proficiencies, character.ObjectCd);
    std::erase_if(mastered, [](const auto& art) { return art->IsMastered != 1; });
    m_qualityInfoView->Open(mastered);
    SelectEquipedItem(nullptr);
}

void PvpCharacterDetailView::SelectEquipedItem(const UserEquipment& equipment) {
    m_equipInfoPanel->SetActive(static_cast<bool>(equipment));
    m_noSelectedMessage->SetActive(!equipment);
    for (const auto& tile : m_equipItemHandlers)
        tile->SwitchSelectStatus(equipment && tile->ShownEquipment() == equipment);
    if (!equipment) return;
    m_equipmentName->SetText(
        Format("{0} +{1}", equipment->MainMaster->EquipmentName, equipment->AwakeningCount));
    m_attack->SetText(std::to_string(equipment->Atk()));
    m_defense->SetText(std::to_string(equipment->Def()));
    m_spEffect->SetText(equipment->GetEquipmentSpEffectLabel());
    m_quality->SetText(equipment->GetArtLabel());
}

void PvpCharacterDetailView::Close(Callback closed) {
    ClosePopupWindow(*m_window, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        if (closed) closed();
    });
}

} // namespace Gui
