#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentCreateResultModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopInfoView.h"
#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopItemHandler.h"
#include "features/equipment/smith/motion/DevelopConfirmView.h"
#include "features/equipment/smith/motion/DevelopMotionView.h"
#include "features/equipment/smith/motion/DevelopResultView.h"
#include "features/equipment/widgets/EquipFilterSortController.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/UseItemGlobalPopupView.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserInfoModel.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithEquipmentDevelopView, SlidingPage, FIELD("base", m_filterBaseWindow),
               FIELD("info", m_blacksmithEuipmentDetailInfo), FIELD("hint", m_equipmentNotSelectedMessage),
               FIELD("empty", m_noHaveRecipeMessage), FIELD("places", m_developAmount), FIELD("list", m_list),
               FIELD("make", m_makeEquipmentButton), FIELD("help", m_helpButton),
               FIELD("filterSort", m_equipFilterSortController));

namespace Texts = MessageConstants;
using Core::SeType;
using Core::Sound::SoundManager;
using Engine::Format;

namespace {

void WhileLoading(std::function<void()> send) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading,
                                                        std::move(send));
}

// Returns the materials of the last recipe for this equipment.
DevelopMotionView::Materials MaterialsOf(int32_t equipmentId) {
    DevelopMotionView::Materials materials{};
    for (const auto& recipe : BlacksmithRules::Equipments().GetUserRecipes())
        if (recipe->EquipmentMainMaster && recipe->EquipmentMainMaster->EquipmentId == equipmentId)
            materials = recipe->EquipmentRecipeMaster->ResourceItemId;
    return materials;
}

void ShowNotice(const char* message) {
    AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm});
}

} // namespace

void BlacksmithEquipmentDevelopView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_BlackDev);
}

// Open and close

void BlacksmithEquipmentDevelopView::OpenEquipDevelopmentView(Callback closed) {
    Host().SetActive(true);
    m_makeEquipmentButton->Clicked.RemoveAll(); // until the page has slid in
    m_selectedUserRecipe = nullptr;
    LoadFilterSortTemplate();
    RefreshList();
    CheckButtonStatus();
    SetDevelopAmount();
    TipsUtils::ShowHelpButton(m_helpButton, TipsUtils::TipsType::BLACKSMITH_EQUIPMENT_DEVELOP_HELP);
    SlideIn([this] { Listen(m_makeEquipmentButton, [this] { OnClickEquipmentDevelop(); }); });
    BlacksmithContext::View().SetHeaderInfo(Texts::BlackSmithHeader_EqDev,
                                            [this, closed = std::move(closed)] { SlideOut(closed); });
}

void BlacksmithEquipmentDevelopView::LoadFilterSortTemplate() {
    using Titles = CoreManager::Equipment::EquipCreateSortTypeExtention;
    if (m_isFilterReady) return m_equipFilterSortController->OpenParent();
    m_isFilterReady = true;
    m_equipFilterSortController->Initiallize([this] { RefreshList(); }, Titles::ToStringArray(),
                                             Titles::GetDefaultIndex(), m_filterBaseWindow,
                                             FilterType::Create);
}

// The list

void BlacksmithEquipmentDevelopView::RefreshList() {
    const auto entries = BlacksmithRules::GetFilterSortCreatingEquip(
        m_equipFilterSortController->GetFilterTypeModel(), m_equipFilterSortController->GetSortTypeModel());
    ActiveDataPanel(false);
    m_noHaveRecipeMessage->SetActive(entries.empty());
    m_list->GoTo(0);
    m_list->Show<BlacksmithEquipmentDevelopItemHandler>(
        entries.size(), [this, entries](auto& row, size_t index) { row.Show(*this, entries[index]); });
}

void BlacksmithEquipmentDevelopView::UpdateRecipeItemPossession() {
    m_list->Refill();
}

void BlacksmithEquipmentDevelopView::SelectRecipeItem(const Entry& recipe) {
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
    m_equipFilterSortController->OpenParent(); // closes an open filter or sort window
    // Changing the filter hides the details, but keeps the selection.
    if (recipe == m_selectedUserRecipe && m_blacksmithEuipmentDetailInfo->Host().IsActiveSelf()) return;
    m_selectedUserRecipe = recipe;
    ActiveDataPanel(true);
    CheckButtonStatus();
    m_blacksmithEuipmentDetailInfo->SetEquipmentDevelopInfo(recipe);
}

void BlacksmithEquipmentDevelopView::CheckButtonStatus() {
    m_makeEquipmentButton->SetInteractable(
        !BlacksmithRules::GetPlayerModelData().UserEquipmentRecipes.empty() && m_selectedUserRecipe &&
        m_selectedUserRecipe->IsRecipe());
}

void BlacksmithEquipmentDevelopView::SetDevelopAmount() {
    m_developAmount->SetText(Format(Texts::DevelopAmountLabel,
                                    BlacksmithRules::GetPlayerModelData().UserCreatingEquipments.size(),
                                    BlacksmithRules::GetDevelopmentMaxAmount()));
}

void BlacksmithEquipmentDevelopView::ActiveDataPanel(bool isSelected) {
    m_blacksmithEuipmentDetailInfo->Host().SetActive(isSelected);
    m_equipmentNotSelectedMessage->SetActive(!isSelected);
}

void BlacksmithEquipmentDevelopView::ForgetSelection() {
    m_selectedUserRecipe = nullptr;
    CheckButtonStatus();
    SetDevelopAmount();
    RefreshList();
}

// Crafting

void BlacksmithEquipmentDevelopView::OnClickEquipmentDevelop() {
    if (!m_selectedUserRecipe) return AlertPopupManager::Show(Texts::NoSelectEquipmentRecipeItemAlertMessage);
    const auto slotsInUse =
        static_cast<int32_t>(BlacksmithRules::GetPlayerModelData().UserCreatingEquipments.size());
    if (slotsInUse >= BlacksmithRules::GetDevelopmentMaxAmount())
        return AlertPopupManager::Show(Texts::OverLimitDevelopTotalAmount);
    BlacksmithContext::View().Confirm().OpenDevelopEquipmentConfirmView(m_selectedUserRecipe,
                                                                        [this] { EquipmentDevelopStart(); });
    BlacksmithContext::Say(SmithVoiceLine::RecipeChosen);
}

void BlacksmithEquipmentDevelopView::EquipmentDevelopStart() {
    const auto started = IfAlive([this] {
        ForgetSelection();
        LoadingViewManager::Instance()->CloseLoadingWindow();
        ShowNotice(Texts::EquipmentDevelopStart);
    });
    WhileLoading(IfAlive([this, started] {
        BlacksmithRules::Equipments().Create(m_selectedUserRecipe->MasterId(), started);
    }));
}

// Finish now

void BlacksmithEquipmentDevelopView::FinishDevelopNow(const Entry& slot,
                                                      const Engine::Ptr<Engine::Picture>& picture) {
    const int32_t cost = BlacksmithRules::Equipments().GetImmediateCompleteGemCost(*slot);
    const int32_t owned = BlacksmithRules::GetPlayerModelData().UserInfo->TotalGem();
    if (owned < cost) return AlertPopupManager::Show(Format(Texts::FinishDevelopNowNG, cost));
    const auto gem =
        Core::Library<CoreManager::Item::ItemManager>()->GetItemMasterByItemType(Core::ItemType::Gem);
    const auto showPaymentDetails = [slot] {
        TransactionConfirmPopup::Instance()->OpenCreatingEquipmentImmediateComplete(*slot);
    };
    BlacksmithContext::View().UseItem().OpenPopup(
        picture, Format(Texts::FinishDevelopNowNeed, gem ? gem->ItemName : "", cost),
        Format(Texts::RemainderGem, owned), IfAlive([this, slot] { ApplyFinishDevelopNow(slot); }),
        showPaymentDetails);
}

void BlacksmithEquipmentDevelopView::ApplyFinishDevelopNow(const Entry& slot) {
    // The piece may have become ready while the window was open.
    if (BlacksmithRules::Equipments().GetImmediateCompleteGemCost(*slot) == 0)
        // Despite its name, the text only says to try again later.
        return AlertPopupManager::Show(Texts::ErrMsg_NotAvailableImmediateExpedition,
                                       {.Button = Texts::Button_Close});
    const auto finished = IfAlive([this] {
        ForgetSelection();
        LoadingViewManager::Instance()->CloseLoadingWindow();
        ShowNotice(Texts::DevelopEquipmentToFinish);
    });
    WhileLoading(IfAlive([slot, finished] {
        BlacksmithRules::Equipments().CreateImmediateComplete(slot->ObjectCd(), finished);
    }));
}

// Collecting finished pieces

void BlacksmithEquipmentDevelopView::CollectDevelopFinishedEquipment(const Entry& slot) {
    WhileLoading(IfAlive([this, slot] {
        BlacksmithRules::Equipments().CreateComplete(
            slot->ObjectCd(),
            IfAlive([this](const CreateResults& results) { DevelopEquipmentFinished(results); }));
    }));
}

void BlacksmithEquipmentDevelopView::DevelopEquipmentFinished(const CreateResults& results) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (results.empty()) { // collected on another device
        ShowNotice(Texts::EquipmentAlreadyTaken);
        return ForgetSelection();
    }
    const auto made = results.front()->UserEquipment;
    if (!made || !made->MainMaster) return ForgetSelection(); // nothing to show; the player has it anyway
    BlacksmithContext::View().Motion().OpenDevelopMotion(
        made->MasterId, MaterialsOf(made->MasterId), IfAlive([this, made] {
            ForgetSelection();
            BlacksmithContext::View().Result().OpenPopup(made, /*isCrafted=*/true);
        }));
}

} // namespace Gui::Blacksmith
