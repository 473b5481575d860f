#include "features/equipment/smith/levelup/BlacksmithLevelupInfoView.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/levelup/BlacksmithLevelupView.h"
#include "features/equipment/widgets/BuiltinPictures.h"
#include "player/UserInfoModel.h"
#include "texts/CharacterMessages.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/GoldLabels.h"

#include <algorithm>

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithLevelupInfoView, Core::BaseBehaviour, FIELD("page", m_page),
               FIELD("name", m_selectedItemName), FIELD("type", m_battleUnitType), FIELD("attack", m_attack),
               FIELD("defense", m_defense), FIELD("effect", m_spEffect), FIELD("stock", m_userMaterialAmount),
               FIELD("locked", m_equipmentLockIcon), FIELD("unlocked", m_equipmentUnlockIcon),
               FIELD("prices", m_pricesObj), FIELD("price", m_price), FIELD("purse", m_remianderGold),
               FIELD("levelup", m_equipmentLevelupButton), FIELD("change", m_changeBaseEquipmentButton));

namespace Texts = MessageConstants;
using Engine::Format;

void BlacksmithLevelupInfoView::OnCreated() {
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { SetPrice(); });
}

int32_t BlacksmithLevelupInfoView::StepsOf(const UserEquipments& materials) {
    int32_t steps = 0;
    // Each piece adds one step, plus the steps it had gained itself.
    for (const auto& material : materials) steps += 1 + material->AwakeningCount;
    return steps;
}

int32_t BlacksmithLevelupInfoView::ExpectAddAwakeningCount() const {
    const auto& target = *m_targetUserEquipmentModel;
    return std::min(StepsOf(m_selectedMaterialEquipment),
                    std::max(target.MaxAwakeningCount() - target.AwakeningCount, 0));
}

void BlacksmithLevelupInfoView::SetEquipmentLevelupInfo(const UserEquipment& target,
                                                        const UserEquipments& materials) {
    m_targetUserEquipmentModel = target;
    m_selectedMaterialEquipment = materials;

    const int32_t gain = ExpectAddAwakeningCount();
    const auto& master = *target->MainMaster;
    m_selectedItemName->SetText(Format("{0}+{1}/{2}", master.EquipmentName, target->AwakeningCount + gain,
                                       target->MaxAwakeningCount()));
    m_attack->SetText(std::to_string(target->Atk() + master.AddAtk * gain));
    m_defense->SetText(std::to_string(target->Def() + master.AddDef * gain));
    m_spEffect->SetText(target->GetSpecialLevelupBonusLabel(target->AwakeningCount + gain));
    BuiltinPictures::ShowBattleType(m_battleUnitType, master.BattleUnitType);
    m_equipmentLockIcon->SetActive(target->IsProtect != 0);
    m_equipmentUnlockIcon->SetActive(target->IsProtect == 0);

    const int32_t others = BlacksmithRules::GetUserEquipmentCount(target->MasterId) - 1; // of the same kind
    m_userMaterialAmount->SetText(Format(Texts::UseMaterialAmountLabel, others,
                                         others - static_cast<int32_t>(materials.size()),
                                         BlacksmithRules::GetWornEquipmentCount(target->MasterId)));
    m_remianderGold->SetText(BlacksmithRules::OwnedGoldLabel());
    SetPrice();
    SetActiveNumberInfo(true);

    Listen(m_equipmentLevelupButton, [this] { OnClickEquipmentLevelup(); });
    Listen(m_changeBaseEquipmentButton, [this] { m_page->CloseEqipmentLevelupView(); });
}

void BlacksmithLevelupInfoView::SetPrice() {
    const auto& target = *m_targetUserEquipmentModel;
    const int32_t gain = ExpectAddAwakeningCount();
    const int32_t usualCost =
        BlacksmithRules::GetEquipmentFortifyGold(target, gain, /*isWithoutCampaign=*/true);
    m_totalCost = BlacksmithRules::GetEquipmentFortifyGold(target, gain);
    const bool isDiscounted = m_totalCost > 0 && m_totalCost != usualCost;
    m_price->SetText(isDiscounted ? GoldLabels::Cost(usualCost, m_totalCost) : GoldLabels::Cost(m_totalCost));
}

void BlacksmithLevelupInfoView::SetActiveNumberInfo(bool isShown) {
    m_pricesObj->SetActive(isShown);
    m_userMaterialAmount->Host().SetActive(isShown);
}

void BlacksmithLevelupInfoView::SetChangeButton(bool isInteractable) {
    m_changeBaseEquipmentButton->SetInteractable(isInteractable);
}

void BlacksmithLevelupInfoView::OnClickEquipmentLevelup() {
    if (m_selectedMaterialEquipment.empty()) return AlertPopupManager::Show(Texts::CheckMaterialNG);
    if (BlacksmithRules::GetPlayerModelData().UserInfo->Gold < m_totalCost)
        return AlertPopupManager::Show(Texts::NotEnoughGoldMessage);
    const bool hasEnhanced = std::ranges::any_of(
        m_selectedMaterialEquipment, [](const auto& material) { return material->AwakeningCount > 0; });
    if (!hasEnhanced) return EquipmentLevelUpPopup();
    AlertPopupManager::Ask(Texts::SelectedMaterialEquipment,
                           {.Then = IfAlive([this] { EquipmentLevelUpPopup(); })});
}

void BlacksmithLevelupInfoView::EquipmentLevelUpPopup() {
    AlertPopupManager::Ask(Format(Texts::EquipmentLevelupStart, m_totalCost),
                           {.Then = IfAlive([this, shownCost = m_totalCost] {
                                // A campaign has ended or begun meanwhile: ask again, with the new price.
                                if (m_totalCost != shownCost) return OnClickEquipmentLevelup();
                                m_page->EquipmentLevelup();
                            })});
}

} // namespace Gui::Blacksmith
