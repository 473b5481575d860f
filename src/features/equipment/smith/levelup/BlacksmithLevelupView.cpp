#include "features/equipment/smith/levelup/BlacksmithLevelupView.h"

#include "engine/stage/SceneObject.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/smith/levelup/BlacksmithLevelupInfoView.h"
#include "features/equipment/smith/levelup/BlacksmithLevelupTargetItemInfoView.h"
#include "features/equipment/smith/levelup/BlacksmithWearerView.h"
#include "features/equipment/smith/motion/DevelopMotionView.h"
#include "features/equipment/smith/motion/DevelopResultView.h"
#include "features/equipment/widgets/EquipmentScrollList.h"
#include "features/equipment/widgets/WornEquipment.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithLevelupView, SlidingPage, FIELD("target", m_blacksmithTargetEquipmentInfoView),
               FIELD("info", m_blacksmithLevelupInfoView), FIELD("wearer", m_characterInfo),
               FIELD("materials", m_materials), FIELD("empty", m_noMaterialMessage));

namespace Texts = MessageConstants;

// Open and close

void BlacksmithLevelupView::OpenEqipmentLevelupView(const UserEquipment& target,
                                                    BlacksmithContext::Returned returned) {
    m_returned = std::move(returned);
    m_targetUserEquipmentModel = target;
    m_selectedMaterialEquipments.clear();
    Host().SetActive(true);
    m_materials->SetSelectAction(
        [this](const UserEquipment& candidate) { SelectEquipment(candidate); },
        [this](const UserEquipment& candidate) { return IsSelectedMaterial(candidate); });
    ShowTarget();
    SlideIn();
    BlacksmithContext::View().SetHeaderInfo(Texts::BlackSmithHeader_EqLvup,
                                            [this] { CloseEqipmentLevelupView(); });
}

void BlacksmithLevelupView::ShowTarget() {
    m_characterInfo->Host().SetActive(false);
    m_blacksmithTargetEquipmentInfoView->SetTargetEquipmentInfo(m_targetUserEquipmentModel);
    // Until materials are chosen, the button for another target only works if this one is at its maximum.
    m_blacksmithLevelupInfoView->SetChangeButton(
        BlacksmithRules::IsMaxLevelForEquipment(*m_targetUserEquipmentModel));
    m_blacksmithLevelupInfoView->SetEquipmentLevelupInfo(m_targetUserEquipmentModel,
                                                         m_selectedMaterialEquipments);
    m_materials->GoToTop();
    SetEquipmentMaterialList();
}

void BlacksmithLevelupView::CloseEqipmentLevelupView() {
    SlideOut([this] {
        m_selectedMaterialEquipments.clear();
        const auto returned = std::exchange(m_returned, {});
        if (returned) returned(m_targetUserEquipmentModel);
    });
}

// Materials

void BlacksmithLevelupView::SetEquipmentMaterialList() {
    UserEquipments candidates;
    std::ranges::copy_if(BlacksmithRules::GetPlayerModelData().UserEquipments, std::back_inserter(candidates),
                         [&](const auto& equipment) {
                             return equipment->MasterId == m_targetUserEquipmentModel->MasterId &&
                                    equipment->ObjectCd != m_targetUserEquipmentModel->ObjectCd;
                         });
    m_noMaterialMessage->SetActive(candidates.empty());
    m_materials->SetList(candidates, /*maxCount=*/0); // this list has no label for the count
}

bool BlacksmithLevelupView::IsSelectedMaterial(const UserEquipment& equipment) const {
    return std::ranges::any_of(m_selectedMaterialEquipments, [&](const auto& material) {
        return material->ObjectCd == equipment->ObjectCd;
    });
}

void BlacksmithLevelupView::SelectEquipment(const UserEquipment& candidate) {
    if (candidate->IsProtect != 0) return;                             // locked by the player
    if (!candidate->CharacterCd.empty()) return ShowWearer(candidate); // it must be taken off first
    m_blacksmithLevelupInfoView->SetActiveNumberInfo(true);
    m_characterInfo->Host().SetActive(false);
    if (IsSelectedMaterial(candidate)) {
        std::erase_if(m_selectedMaterialEquipments,
                      [&](const auto& material) { return material->ObjectCd == candidate->ObjectCd; });
        return ChoiceChanged();
    }
    const auto& target = *m_targetUserEquipmentModel;
    const int32_t possibleSteps = target.MaxAwakeningCount() - target.AwakeningCount;
    const int32_t chosenSteps = BlacksmithLevelupInfoView::StepsOf(m_selectedMaterialEquipments);
    const int32_t addedSteps = BlacksmithLevelupInfoView::StepsOf({candidate});
    if (chosenSteps >= possibleSteps) return AlertPopupManager::Show(Texts::CheckMaterialOver);
    if (chosenSteps + addedSteps <= possibleSteps) return Choose(candidate);
    AlertPopupManager::Ask(Texts::CheckAwakeningOverMaterialConfirm,
                           {.Then = IfAlive([this, candidate] { Choose(candidate); })});
}

void BlacksmithLevelupView::Choose(const UserEquipment& candidate) {
    m_selectedMaterialEquipments.push_back(candidate);
    ChoiceChanged();
}

void BlacksmithLevelupView::ChoiceChanged() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    m_materials->ShowSelectStatus();
    m_blacksmithLevelupInfoView->SetChangeButton(!m_selectedMaterialEquipments.empty());
    m_blacksmithLevelupInfoView->SetEquipmentLevelupInfo(m_targetUserEquipmentModel,
                                                         m_selectedMaterialEquipments);
}

// Materials that a character is wearing

void BlacksmithLevelupView::ShowWearer(const UserEquipment& worn) {
    const auto wearer = WornEquipment::WearerOf(worn);
    if (!wearer) return;
    m_blacksmithLevelupInfoView->SetActiveNumberInfo(false);
    m_characterInfo->SetCharacterInfo(worn, wearer, [this] { OnUnequipEquipment(); });
}

void BlacksmithLevelupView::OnUnequipEquipment() {
    m_characterInfo->Host().SetActive(false);
    SetEquipmentMaterialList();
    m_blacksmithLevelupInfoView->SetEquipmentLevelupInfo(m_targetUserEquipmentModel,
                                                         m_selectedMaterialEquipments);
}

// Enhancing

void BlacksmithLevelupView::EquipmentLevelup() {
    std::vector<std::string> materials;
    for (const auto& material : m_selectedMaterialEquipments) materials.push_back(material->ObjectCd);
    const auto playMotion = IfAlive([this] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        BlacksmithContext::View().Motion().OpenLevelupMotion(m_targetUserEquipmentModel->MasterId,
                                                             IfAlive([this] { OpenLevelupResult(); }));
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, IfAlive([this, materials, playMotion] {
            BlacksmithRules::Equipments().Fortify(m_targetUserEquipmentModel->ObjectCd, materials,
                                                  playMotion);
        }));
}

void BlacksmithLevelupView::OpenLevelupResult() {
    m_selectedMaterialEquipments.clear();
    const auto enhanced = BlacksmithRules::GetUserEquipmentModel(m_targetUserEquipmentModel->ObjectCd);
    if (!enhanced) return CloseEqipmentLevelupView(); // the player no longer has it
    m_targetUserEquipmentModel = enhanced;
    ShowTarget();
    BlacksmithContext::View().Result().OpenPopup(enhanced, /*isCrafted=*/false);
}

} // namespace Gui::Blacksmith
