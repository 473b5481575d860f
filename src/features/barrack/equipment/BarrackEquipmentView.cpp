#include "features/barrack/equipment/BarrackEquipmentView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/equipment/BarrackEquipmentArtsView.h"
#include "features/barrack/equipment/BarrackEquipmentInfoView.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/BarrackEquipItemHandler.h"
#include "features/equipment/widgets/EquipFilterSortController.h"
#include "features/equipment/widgets/EquipSlots.h"
#include "features/equipment/widgets/EquipmentScrollList.h"
#include "features/equipment/widgets/PvpQualityInfoView.h"
#include "features/equipment/widgets/WornEquipment.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEquipmentView, SlidingPage, FIELD("base", m_filterBaseWindow),
               FIELD("icon", m_commonCharacterIconHandler), FIELD("name", m_characterName),
               FIELD("total", m_total), FIELD("figure", m_figure), FIELD("places", m_equipItemHandlers),
               FIELD("list", m_equipmentList), FIELD("empty", m_emptyMessage),
               FIELD("hint", m_noSelectedMessage), FIELD("info", m_barrackEquipmentInfoView),
               FIELD("finish", m_equipFinishButton), FIELD("openArts", m_ArtsListOpenButton),
               FIELD("closeArts", m_ArtsListCloseButton), FIELD("arts", m_BarrackEquipmentArtsView),
               FIELD("artsTotals", m_QualityInfoView), FIELD("filterSort", m_equipFilterSortController));

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Equipment::EquipmentManager;

void BarrackEquipmentView::OpenEquipmentView(const UserCharacter& character, Returned returned,
                                             bool isStepByStep) {
    m_returned = std::move(returned);
    m_isStepByStep = isStepByStep;
    m_preSelectedChars.clear();
    Show(character);
}

void BarrackEquipmentView::Show(const UserCharacter& character) {
    m_selectedUserCharacter = character;
    Host().SetActive(true);

    const auto putOn = [this](const UserEquipment& equipment) {
        EquipSelectItem(equipment);
        m_selectedEquipment = m_selectedEquipedItem = nullptr;
        ShowSelection();
    };
    const auto takeOff = [this](const UserEquipment& equipment) { UnequipCharacterEquipment(equipment); };
    const auto lockTapped = [this](const std::string& /*objectCd*/) { ChangeProtect(); };
    m_barrackEquipmentInfoView->SetBaseCharacter(character);
    m_barrackEquipmentInfoView->SetOnClickEvent(lockTapped);
    m_barrackEquipmentInfoView->SetEquipButtonEvents(putOn, takeOff);
    Listen(m_equipFinishButton, SeType::None, [this] { OnClickEquipFinish(/*next=*/{}); });
    Listen(m_ArtsListOpenButton, SeType::WindowOpen, [this] { ActiveArtsList(true); });
    Listen(m_ArtsListCloseButton, SeType::WindowClose, [this] { ActiveArtsList(false); });

    CopyUserEquipment();
    LoadFilterSortTemplate();
    ActiveArtsList(false);
    SetCharacterParameter();
    SetHeader();
    SlideIn();
}

void BarrackEquipmentView::LoadFilterSortTemplate() {
    using Titles = CoreManager::Equipment::EquipSortTypeExtention;
    if (m_isFilterSortReady) return m_equipFilterSortController->OpenParent();
    m_isFilterSortReady = true;
    m_equipFilterSortController->Initiallize(
        [this] { RefreshActiveList(); }, Titles::ToStringArray(/*isProficiencySort=*/true),
        Titles::GetDefaultIndex(), m_filterBaseWindow, FilterType::BarrackEquip);
}

void BarrackEquipmentView::SetHeader() {
    BarrackContext::SetHeaderInfo("装備設定", [this] { CloseEquipementView(); });
    BarrackContext::View().Header().AddListenerToBackHome(
        [this] { AskToSave([] { MoveSceneHelper::Instance()->Open(/*activeMask=*/true); }); });
}

// The character

void BarrackEquipmentView::CopyUserEquipment() {
    m_equipItems = WornEquipment::Of(m_selectedUserCharacter->ObjectCd);
    std::ranges::stable_sort(m_equipItems, std::greater(),
                             [](const auto& equipment) { return equipment->MainMaster->EquipmentRarity; });
    m_beforeEquipObjectCodes = EquipObjectCodes();
}

void BarrackEquipmentView::SetCharacterParameter() {
    const auto& character = *m_selectedUserCharacter;
    m_commonCharacterIconHandler->SetCharacterInfo(character.MainMaster, BarrackContext::AddUnloadList);
    m_characterName->SetText(
        Engine::Format("{0}  Lv {1}", character.MainMaster->CharacterName, character.Level));
    m_figure->Show(character.MainMaster->CharacterAssetname, BarrackContext::AddUnloadList);
    ShowTotal();
    SetEquipItems();
}

// The number bounces when it changes.
void BarrackEquipmentView::ShowTotal() {
    const std::string total =
        std::to_string(m_selectedUserCharacter->GetTotalByCurrentEquipment(m_equipItems));
    if (m_total->Text() == total) return;
    m_total->SetText(total);
    constexpr float BounceScale = 1.4f, BounceTime = 0.3f;
    m_total->Host().SetLocalScale(BounceScale);
    Engine::Tweens::Scale(m_total->Host(), {1, 1, 1}, BounceTime).SetEase(Engine::Ease::OutBack);
}

void BarrackEquipmentView::SetEquipItems() {
    const std::vector<EquipSlot> slots = EquipSlot::Of(*m_selectedUserCharacter);
    m_canEquipAmount = static_cast<int32_t>(std::ranges::count_if(slots, &EquipSlot::IsOpen));

    const UserEquipment& shown = m_barrackEquipmentInfoView->ShownEquipment();
    if (shown && m_barrackEquipmentInfoView->Host().IsActiveSelf())
        ShowInfo(shown); // its wearer may have changed

    for (size_t index = 0; index < m_equipItemHandlers.size(); ++index) {
        BarrackEquipItemHandler& widget = *m_equipItemHandlers[index];
        const bool hasSlot = index < slots.size();
        widget.ActiveEquipmentItem(hasSlot);
        if (!hasSlot) continue;
        const UserEquipment worn = index < m_equipItems.size() ? m_equipItems[index] : UserEquipment();
        if (slots[index].IsOpen())
            widget.SetEquipmentInfoAndAction(worn, [this, worn] { SelectEquipedItem(worn); });
        else
            widget.SetLockCondition(slots[index].Condition);
    }

    m_equipFinishButton->SetInteractable(IsEquipChanged());
    ShowSelection();
}

void BarrackEquipmentView::SelectEquipedItem(const UserEquipment& equipment) {
    m_equipFilterSortController->OpenParent(); // closes the filter settings
    const bool isSecondTap = m_selectedEquipedItem && m_selectedEquipedItem->ObjectCd == equipment->ObjectCd;
    if (isSecondTap) {
        m_selectedEquipment = m_selectedEquipedItem = nullptr;
        return UnequipItem(equipment);
    }
    JustPreviewEquipmentInfo(equipment);
    m_selectedEquipedItem = equipment;
    ShowSelection();
}

// The equipment list

void BarrackEquipmentView::RefreshEquipments() {
    UserEquipments equipments = Core::Library<EquipmentManager>()->GetFilteredSortedEquipmentList(
        m_equipFilterSortController->GetFilterTypeModel(), m_equipFilterSortController->GetSortTypeModel(),
        m_selectedUserCharacter);
    const int32_t type = m_selectedUserCharacter->MainMaster->BattleUnitType;
    std::erase_if(equipments,
                  [type](const auto& equipment) { return equipment->MainMaster->BattleUnitType != type; });
    m_emptyMessage->SetActive(equipments.empty());
    if (m_isArtsListOpen)
        m_BarrackEquipmentArtsView->InitScrollItem(m_selectedUserCharacter, equipments);
    else
        m_equipmentList->SetList(equipments, /*maxCount=*/0); // this list shows no count
}

void BarrackEquipmentView::RefreshActiveList() {
    if (m_isArtsListOpen) {
        m_BarrackEquipmentArtsView->GoToTop();
    } else {
        m_equipmentList->SetSelectAction(
            [this](const UserEquipment& equipment) { OnClickEquipmentIcon(equipment); },
            [this](const UserEquipment& equipment) { return IsEquipSelected(equipment); });
        ResetEquipInfo();
        m_equipmentList->GoToTop();
    }
    RefreshEquipments();
}

void BarrackEquipmentView::ActiveArtsList(bool isActive) {
    m_isArtsListOpen = isActive;
    m_QualityInfoView->Host().SetActive(isActive);
    m_BarrackEquipmentArtsView->Host().SetActive(isActive);
    m_ArtsListCloseButton->Host().SetActive(isActive);
    m_ArtsListOpenButton->Host().SetActive(!isActive);
    m_equipmentList->Host().SetActive(!isActive);
    m_barrackEquipmentInfoView->Host().SetActive(!isActive);
    m_noSelectedMessage->SetActive(false);
    if (isActive) m_QualityInfoView->Open(m_selectedUserCharacter->GetMasteredProficiencies());
    RefreshActiveList();
}

void BarrackEquipmentView::OnClickEquipmentIcon(const UserEquipment& equipment) {
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
    m_equipFilterSortController->OpenParent(); // closes the filter settings
    const bool isWornByAnother =
        !equipment->CharacterCd.empty() && equipment->CharacterCd != m_selectedUserCharacter->ObjectCd;
    if (isWornByAnother) return JustPreviewEquipmentInfo(equipment);

    const bool isSecondTap = IsEquipSelected(equipment);
    if (isSecondTap) {
        EquipSelectItem(equipment);
        m_selectedEquipment = m_selectedEquipedItem = nullptr;
    } else {
        m_selectedEquipment = equipment;
        m_selectedEquipedItem = nullptr;
        PreviewEquipmentInfo();
    }
    ShowSelection();
}

bool BarrackEquipmentView::IsEquipSelected(const UserEquipment& equipment) const {
    return m_selectedEquipment && m_selectedEquipment->ObjectCd == equipment->ObjectCd;
}

void BarrackEquipmentView::ShowSelection() {
    m_equipmentList->ShowSelectStatus();
    m_BarrackEquipmentArtsView->UpdateArtsListView();
    for (const auto& slot : m_equipItemHandlers) {
        const UserEquipment& worn = slot->ShownEquipment();
        const bool isSelected =
            m_selectedEquipedItem && worn && worn->ObjectCd == m_selectedEquipedItem->ObjectCd;
        slot->SwitchSelectStatus(isSelected);
    }
}

void BarrackEquipmentView::ResetEquipInfo() {
    m_barrackEquipmentInfoView->Host().SetActive(false);
    m_barrackEquipmentInfoView->ActiveButtons(false);
    m_noSelectedMessage->SetActive(true);
    m_selectedEquipment = m_selectedEquipedItem = nullptr;
    ShowSelection();
}

void BarrackEquipmentView::PreviewEquipmentInfo() {
    m_barrackEquipmentInfoView->ActiveButtons(true);
    const auto ignoreTap = [](const UserCharacter& /*wearer*/) {};
    FillInfo(m_selectedEquipment, ignoreTap);
}

void BarrackEquipmentView::JustPreviewEquipmentInfo(const UserEquipment& equipment) {
    m_selectedEquipment = m_selectedEquipedItem = nullptr;
    ShowSelection();
    FillInfo(equipment, [this](const UserCharacter& wearer) { SwitchToWearer(wearer); });
}

void BarrackEquipmentView::FillInfo(const UserEquipment& equipment,
                                    std::function<void(const UserCharacter&)> onClickWearer) {
    m_QualityInfoView->Host().SetActive(false); // it's in the same place
    m_noSelectedMessage->SetActive(false);
    m_barrackEquipmentInfoView->Host().SetActive(true);
    m_barrackEquipmentInfoView->SetOnClickEvent(std::move(onClickWearer));
    ShowInfo(equipment);
}

void BarrackEquipmentView::ShowInfo(const UserEquipment& shown) {
    // The list and the slots may still hold records from before the last reply.
    const UserEquipment latest = Core::Library<EquipmentManager>()->GetUserEquipment(shown->ObjectCd);
    const UserEquipment& equipment = latest ? latest : shown;
    const UserCharacter wearer = WearerOf(equipment);
    const auto proficiency =
        wearer ? Core::Library<CoreManager::Character::CharacterManager>()->GetUserProficiency(
                     wearer->ObjectCd, equipment->MasterId)
               : nullptr;
    m_barrackEquipmentInfoView->SetEquipmentInfo(equipment, wearer, proficiency,
                                                 BarrackContext::AddUnloadList);
    if (wearer == m_selectedUserCharacter)
        m_barrackEquipmentInfoView->ShowTotalOfWearer(wearer->GetTotalByCurrentEquipment(m_equipItems));
}

// Returns the wearer as shown in the slots, saved or not.
BarrackEquipmentView::UserCharacter BarrackEquipmentView::WearerOf(const UserEquipment& equipment) const {
    if (std::ranges::any_of(m_equipItems,
                            [&](const auto& worn) { return worn->ObjectCd == equipment->ObjectCd; }))
        return m_selectedUserCharacter;
    // Taken off, but not saved yet.
    if (equipment->CharacterCd == m_selectedUserCharacter->ObjectCd) return nullptr;
    return WornEquipment::WearerOf(equipment);
}

// Changes

void BarrackEquipmentView::EquipSelectItem(const UserEquipment& equipment) {
    const bool isWorn = std::ranges::any_of(
        m_equipItems, [&](const auto& worn) { return worn->ObjectCd == equipment->ObjectCd; });
    if (isWorn) return;
    if (static_cast<int32_t>(m_equipItems.size()) >= m_canEquipAmount)
        return AlertPopupManager::Show(MessageConstants::NoFreeEquipmentSlot);
    m_equipItems.push_back(equipment);
    SetCharacterParameter();
}

void BarrackEquipmentView::UnequipItem(const UserEquipment& equipment) {
    const size_t removed =
        std::erase_if(m_equipItems, [&](const auto& worn) { return worn->ObjectCd == equipment->ObjectCd; });
    if (removed == 0) return;
    SetCharacterParameter();
    m_barrackEquipmentInfoView->ActiveButtons(true);
}

void BarrackEquipmentView::UnequipCharacterEquipment(const UserEquipment& equipment) {
    if (WearerOf(equipment) == m_selectedUserCharacter) return UnequipItem(equipment);
    const Callback takenOff = IfAlive([this, objectCd = equipment->ObjectCd] {
        RefreshEquipments();
        m_selectedEquipment = Core::Library<EquipmentManager>()->GetUserEquipment(objectCd);
        if (m_selectedEquipment) PreviewEquipmentInfo();
        SetCharacterParameter();
    });
    AlertPopupManager::Ask(MessageConstants::UnequipOtherCharacterConfirmMessage,
                           {.Then = [equipment, takenOff] { WornEquipment::TakeOff(equipment, takenOff); }});
}

void BarrackEquipmentView::ChangeProtect() {
    const UserEquipment equipment = m_barrackEquipmentInfoView->ShownEquipment();
    WornEquipment::ChangeProtect(equipment, IfAlive([this] { m_barrackEquipmentInfoView->SetLockStatus(); }));
}

EquipmentManager::Codes BarrackEquipmentView::EquipObjectCodes() const {
    EquipmentManager::Codes codes;
    for (const auto& equipment : m_equipItems) codes.push_back(equipment->ObjectCd);
    return codes;
}

bool BarrackEquipmentView::IsEquipChanged() const {
    return EquipObjectCodes() != m_beforeEquipObjectCodes;
}

void BarrackEquipmentView::OnClickEquipFinish(Callback next) {
    SoundManager::Instance()->PlaySe(SeType::Click);
    if (!IsEquipChanged()) return; // `next` is only set if there are changes
    WornEquipment::Wear(
        m_selectedUserCharacter->ObjectCd, EquipObjectCodes(), IfAlive([this, next = std::move(next)] {
            m_beforeEquipObjectCodes = EquipObjectCodes();
            m_equipFinishButton->SetInteractable(false);
            // The reply has replaced their records.
            for (UserEquipment& worn : m_equipItems)
                if (const auto renewed = Core::Library<EquipmentManager>()->GetUserEquipment(worn->ObjectCd))
                    worn = renewed;
            RefreshActiveList(); // updates the marks of worn pieces
            AlertPopupManager::Show(MessageConstants::SetEquipmentMessage,
                                    {.Button = MessageConstants::Button_Confirm, .Then = next});
        }));
}

// The window closes only by its buttons, as a touch outside it would discard the changes.
void BarrackEquipmentView::AskToSave(Callback next) {
    if (!IsEquipChanged()) return next();
    AlertPopupManager::Ask(MessageConstants::QuitEquipmentMessage,
                           {.Then = IfAlive([this, next] { OnClickEquipFinish(next); }),
                            .Otherwise = next,
                            .ByButtonOnly = true});
}

void BarrackEquipmentView::SwitchToWearer(const UserCharacter& wearer) {
    AskToSave(IfAlive([this, wearer] {
        if (wearer->ObjectCd == m_selectedUserCharacter->ObjectCd) return;
        m_preSelectedChars.push_back(m_selectedUserCharacter);
        Show(wearer);
    }));
}

void BarrackEquipmentView::CloseEquipementView() {
    AskToSave(IfAlive([this] { Leave(); }));
}

void BarrackEquipmentView::Leave() {
    if (m_isStepByStep && !m_preSelectedChars.empty()) {
        const UserCharacter last = m_preSelectedChars.back();
        m_preSelectedChars.pop_back();
        return Show(last);
    }
    const Callback goBack = [this] {
        const Returned returned = std::exchange(m_returned, {}); // it may open this page again
        if (returned) returned(m_selectedUserCharacter);
    };
    if (m_isStepByStep) return SlideOut(goBack);
    goBack(); // another screen replaces this one at once
}

} // namespace Gui::Barrack
