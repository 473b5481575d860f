#include "features/equipment/smith/motion/DevelopConfirmView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/smith/BlacksmithRules.h"
#include "framework/sound/SeType.h"
#include "player/UserInfoModel.h"
#include "texts/EquipmentMessages.h"
#include "ui/GoldLabels.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(DevelopConfirmView, RecipeView, FIELD("window", m_window), FIELD("owned", m_equipmentAmount),
               FIELD("time", m_makeupTime), FIELD("price", m_price), FIELD("purse", m_remianderGold),
               FIELD("shortage", m_materialAmountAlertMessage), FIELD("ground", m_costBg),
               FIELD("campaignGround", m_campaignCostBg), FIELD("cancel", m_cancelButton),
               FIELD("ok", m_confirmButton));

namespace Texts = MessageConstants;
using Engine::Format;

void DevelopConfirmView::OnCreated() {
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { SetCost(); });
}

void DevelopConfirmView::OpenDevelopEquipmentConfirmView(const Entry& recipe, Callback start) {
    m_recipe = recipe;
    m_callback = std::move(start);
    Host().SetActive(true);
    // The buttons only work once the window has opened.
    for (const auto& button : {m_cancelButton, m_confirmButton}) button->Clicked.RemoveAll();
    ShowEquipment(recipe);
    const int32_t equipmentId = recipe->EquipmentMainMaster->EquipmentId;
    m_equipmentAmount->SetText(Format(Texts::EquipmentDevAmountLabel,
                                      BlacksmithRules::GetUserEquipmentCount(equipmentId),
                                      BlacksmithRules::GetWornEquipmentCount(equipmentId)));
    SetCost();
    OpenPopupWindow(*m_window, [this] {
        Listen(m_cancelButton, Core::SeType::Cancel, [this] { Close(); });
        Listen(m_confirmButton, [this] { OnClickMakingStart(); });
    });
}

void DevelopConfirmView::SetCost() {
    m_makeupTime->SetText(BlacksmithRules::CreateTimeLabel(m_recipe->EquipmentRecipeMaster->MakeSeconds,
                                                           Texts::EquipmentMakeUpTime,
                                                           Texts::EquipmentCampaignMakeUpTime));
    const bool isCampaign = BlacksmithRules::IsOpenCampaignCreateGold();
    const int32_t cost = BlacksmithRules::GetDevelopmentMakeCost(m_recipe);
    m_costBg->SetActive(!isCampaign);
    m_campaignCostBg->SetActive(isCampaign);
    const int32_t usualCost = BlacksmithRules::GetDevelopmentMakeCost(m_recipe, /*isWithoutCampaign=*/true);
    m_price->SetText(isCampaign && cost > 0 ? GoldLabels::Cost(usualCost, cost) : GoldLabels::Cost(cost));
    m_remianderGold->SetText(BlacksmithRules::OwnedGoldLabel());

    const bool lacksGold = BlacksmithRules::GetPlayerModelData().UserInfo->Gold < cost;
    const bool canStart = !lacksGold && BlacksmithRules::HasMaterials(m_recipe);
    m_confirmButton->SetInteractable(canStart);
    m_materialAmountAlertMessage->Host().SetActive(!canStart);
    m_materialAmountAlertMessage->SetText(lacksGold ? Texts::CheckCostNG
                                                    : Texts::NotEnoughRecipeItemAlertMessage);
}

void DevelopConfirmView::OnClickMakingStart() {
    Close(std::exchange(m_callback, {}));
}

void DevelopConfirmView::Close(Callback closed) {
    ClosePopupWindow(*m_window, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        if (closed) closed();
    });
}

} // namespace Gui::Blacksmith
