#include "features/equipment/smith/sell/BlacksmithEquipmentSellView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/smith/sell/BlacksmithSellEquipmentInfoView.h"
#include "features/equipment/widgets/EquipFilterSortController.h"
#include "features/equipment/widgets/EquipmentScrollList.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserInfoModel.h"
#include "records/Rarity.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithEquipmentSellView, SlidingPage, FIELD("base", m_filterBaseWindow),
               FIELD("list", m_list), FIELD("empty", m_emptyItemMessage),
               FIELD("hint", m_equipmentNotSelectedMessage), FIELD("info", m_equipmentInfoView),
               FIELD("total", m_sellGold), FIELD("purse", m_mineGold), FIELD("reset", m_resetSelectButton),
               FIELD("sell", m_sellButton), FIELD("filterSort", m_equipFilterSortController));

namespace Texts = MessageConstants;
using Engine::Format;

// Open and close

void BlacksmithEquipmentSellView::OpenSellView(Callback closed) {
    Host().SetActive(true);
    m_list->SetSelectAction([this](const UserEquipment& equipment) { SelecteEquipment(equipment); },
                            [this](const UserEquipment& equipment) { return IsSelected(equipment); });
    LoadFilterSortTemplate();
    ResetSellInfo();
    SetEquipmentList();
    SlideIn();
    Listen(m_sellButton, Core::SeType::Click, [this] { OnClickSellEquipment(); });
    Listen(m_resetSelectButton, Core::SeType::Click, [this] { ResetSellInfo(); });
    BlacksmithContext::View().SetHeaderInfo(Texts::BlackSmithHeader_EqSell,
                                            [this, closed = std::move(closed)] { SlideOut(closed); });
}

void BlacksmithEquipmentSellView::LoadFilterSortTemplate() {
    using Titles = CoreManager::Equipment::EquipSortTypeExtention;
    if (m_isFilterReady) return m_equipFilterSortController->OpenParent();
    m_isFilterReady = true;
    m_equipFilterSortController->Initiallize(
        [this] { SetEquipmentList(); }, Titles::ToStringArray(/*isProficiencySort=*/false),
        Titles::GetDefaultIndex(), m_filterBaseWindow, FilterType::Equip);
}

// The list

void BlacksmithEquipmentSellView::SetEquipmentList() {
    const UserEquipments equipments = BlacksmithRules::GetFilterSortEquip(
        m_equipFilterSortController->GetFilterTypeModel(), m_equipFilterSortController->GetSortTypeModel());
    m_emptyItemMessage->SetActive(equipments.empty());
    m_list->GoToTop();
    m_list->SetList(equipments, BlacksmithRules::GetPlayerModelData().UserInfo->EquipmentMaxCount);
}

bool BlacksmithEquipmentSellView::IsSelected(const UserEquipment& equipment) const {
    return std::ranges::any_of(selectedEquipmentData, [&](const auto& selected) {
        return selected->ObjectCd == equipment->ObjectCd;
    });
}

int32_t BlacksmithEquipmentSellView::TotalSellGold() const {
    int32_t sum = 0;
    for (const auto& selected : selectedEquipmentData)
        sum += BlacksmithRules::GetEquipmentSellGold(*selected);
    return sum;
}

void BlacksmithEquipmentSellView::SelecteEquipment(const UserEquipment& equipment) {
    if (equipment->IsProtect != 0) return; // locked by the player
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    m_equipFilterSortController->OpenParent(); // closes an open filter or sort window
    m_selectedUserEquipment = equipment;
    if (IsSelected(equipment))
        std::erase_if(selectedEquipmentData,
                      [&](const auto& selected) { return selected->ObjectCd == equipment->ObjectCd; });
    else if (equipment->CharacterCd.empty()) // worn pieces can only be viewed
        selectedEquipmentData.push_back(equipment);
    m_list->ShowSelectStatus();
    PreviewEquipmentInfo();
}

void BlacksmithEquipmentSellView::PreviewEquipmentInfo() {
    ActiveDataPanel(static_cast<bool>(m_selectedUserEquipment));
    m_sellGold->SetText(Format(Texts::EquipTotalSellGold, TotalSellGold()));
    SetTotalMineGold();
    for (const auto& button : {m_resetSelectButton, m_sellButton})
        button->SetInteractable(!selectedEquipmentData.empty());
    if (m_selectedUserEquipment) m_equipmentInfoView->SetSellInfo(m_selectedUserEquipment);
}

void BlacksmithEquipmentSellView::SetTotalMineGold() {
    m_mineGold->SetText(BlacksmithRules::OwnedGoldLabel(TotalSellGold())); // as it will be after the sale
}

void BlacksmithEquipmentSellView::ActiveDataPanel(bool isSelected) {
    m_equipmentInfoView->Host().SetActive(isSelected);
    m_equipmentNotSelectedMessage->SetActive(!isSelected);
}

void BlacksmithEquipmentSellView::ResetSellInfo() {
    m_selectedUserEquipment = nullptr;
    selectedEquipmentData.clear();
    m_list->ShowSelectStatus();
    PreviewEquipmentInfo();
}

// The sale

void BlacksmithEquipmentSellView::OnClickSellEquipment() {
    if (BlacksmithRules::GetPlayerModelData().UserInfo->IsOverflowGoldResource(TotalSellGold()))
        return AlertPopupManager::Show(Texts::CheckSelectUnitByGoldResourceOver);
    const bool hasRare = std::ranges::any_of(selectedEquipmentData, [](const auto& selected) {
        return selected->MaterialMaster->EquipmentRarity >= static_cast<int32_t>(Core::Rarity::R4);
    });
    const bool hasEnhanced = std::ranges::any_of(
        selectedEquipmentData, [](const auto& selected) { return selected->AwakeningCount > 0; });
    if (!hasRare && !hasEnhanced) return EquipSellConfirmPopup();
    AlertPopupManager::Ask(hasRare ? Texts::RareEquipSellConfirmMessage : Texts::SelectedMaterialEquipment,
                           {.Then = IfAlive([this] { EquipSellConfirmPopup(); })});
}

void BlacksmithEquipmentSellView::EquipSellConfirmPopup() {
    AlertPopupManager::Ask(Format(Texts::EquipSellConfirmMessage, TotalSellGold()),
                           {.Then = IfAlive([this] { StartSell(); })});
}

void BlacksmithEquipmentSellView::StartSell() {
    std::vector<std::string> codes;
    for (const auto& selected : selectedEquipmentData) codes.push_back(selected->ObjectCd);
    if (codes.empty()) return;
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, IfAlive([this, codes, earned = TotalSellGold()] {
            BlacksmithRules::Equipments().Sale(codes, IfAlive([this, earned] { SaleFinished(earned); }));
        }));
}

void BlacksmithEquipmentSellView::SaleFinished(int32_t earned) {
    ResetSellInfo();
    SetEquipmentList();
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(
        Format(Texts::EquipSellFinishMessage, earned, BlacksmithRules::GetPlayerModelData().UserInfo->Gold),
        {.Button = Texts::Button_Yes});
}

} // namespace Gui::Blacksmith
