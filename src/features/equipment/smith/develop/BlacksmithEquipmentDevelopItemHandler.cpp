#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopItemHandler.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithRules.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/equipment/smith/develop/BlacksmithEquipmentDevelopView.h"
#include "features/equipment/widgets/GettingResourcesView.h"
#include "features/item/widgets/MaterialIcon.h"
#include "player/UserInfoModel.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithEquipmentDevelopItemHandler, ScrollItemHandler, FIELD("recipe", m_recipeItemHandler),
               FIELD("developing", m_recipeDevelopHandler), FIELD("finished", m_developFinishedHandler),
               FIELD("ground", m_backgroundImage));
COMPONENT_TYPE(BlacksmithDevelopRecipeItem, RecipeView, FIELD("button", m_itemTapEvent),
               FIELD("time", m_makeupTime), FIELD("materials", m_materialHandler));
COMPONENT_TYPE(BlacksmithDevelopingItem, RecipeView, FIELD("time", m_makeupTime),
               FIELD("finishNow", m_finishNowButton));
COMPONENT_TYPE(BlacksmithDevelopFinishedItem, RecipeView, FIELD("collect", m_collectItemButton));

namespace Texts = MessageConstants;
using Engine::Format;

void BlacksmithEquipmentDevelopItemHandler::Show(BlacksmithEquipmentDevelopView& page, const Entry& entry) {
    m_page = &page;
    m_userEquipmentRecipeModel = entry;
    CheckRecipeStatus();
}

void BlacksmithEquipmentDevelopItemHandler::CheckRecipeStatus() {
    const Entry& entry = m_userEquipmentRecipeModel;
    const bool isRecipe = entry->IsRecipe(), isFinished = entry->IsCreated();
    const bool isInProgress = !isRecipe && !isFinished;
    constexpr Engine::Colour white{1, 1, 1, 1}, orange{243 / 255.0f, 72 / 255.0f, 0, 1};
    m_backgroundImage->SetColour(isRecipe ? white : orange);
    m_recipeItemHandler->Host().SetActive(isRecipe);
    m_recipeDevelopHandler->Host().SetActive(isInProgress);
    m_developFinishedHandler->Host().SetActive(isFinished);
    if (isFinished)
        m_developFinishedHandler->SetItemData(entry, *this);
    else if (isRecipe)
        m_recipeItemHandler->SetItemData(entry, *this);
    else
        m_recipeDevelopHandler->SetItemData(entry, *this);
}

// A recipe

void BlacksmithDevelopRecipeItem::SetItemData(const Entry& entry,
                                              BlacksmithEquipmentDevelopItemHandler& row) {
    ShowEquipment(entry);
    const auto& recipe = *entry->EquipmentRecipeMaster;
    m_makeupTime->SetText(BlacksmithRules::CreateTimeLabel(recipe.MakeSeconds, Texts::EquipmentDevTime,
                                                           Texts::EquipmentCampaignDevTime));
    BlacksmithEquipmentDevelopView& page = row.Page(); // contains the row, and so outlives its buttons
    for (size_t index = 0; index < m_materialHandler.size(); ++index) {
        const int32_t item = recipe.ResourceItemId.at(index), needed = recipe.ResourceItemValue.at(index);
        const auto showSources = [&page, item, needed] {
            BlacksmithContext::View().GettingResources().OpenPopup(
                item, needed, BlacksmithContext::Point, [&page] { page.UpdateRecipeItemPossession(); });
        };
        m_materialHandler[index]->SetItemInfo(item, BlacksmithRules::GetUserItemCount(item), needed,
                                              BlacksmithContext::AddUnloadList, showSources);
    }
    Listen(m_itemTapEvent, [&page, entry] { page.SelectRecipeItem(entry); });
}

// In progress

void BlacksmithDevelopingItem::SetItemData(const Entry& entry, BlacksmithEquipmentDevelopItemHandler& row) {
    ShowEquipment(entry);
    m_userEquipmentRecipeModel = entry;
    m_itemHandler = &row;
    // Hidden if crystals can't shorten the time.
    m_finishNowButton->Host().SetActive(
        BlacksmithRules::GetPlayerModelData().UserInfo->EquipmentCreateReduceTimePerGem() > 0);
    Listen(m_finishNowButton,
           [this, &row] { row.Page().FinishDevelopNow(m_userEquipmentRecipeModel, GetPicture()); });
    CancelCalls(); // the countdown of the piece that this row showed before
    CallRepeatedly(/*firstDelay=*/1, /*interval=*/1, [this] {
        if (Host().IsActive()) CountDownReaminderTime();
    });
    CountDownReaminderTime();
}

void BlacksmithDevelopingItem::CountDownReaminderTime() {
    const int32_t seconds = BlacksmithRules::GetRemainderSecond(m_userEquipmentRecipeModel);
    m_makeupTime->SetText(seconds >= 60
                              ? Format(Texts::EquipmentDevelopingTimeMinSec, seconds / 60, seconds % 60)
                              : Format(Texts::EquipmentDevelopingTimeSec, seconds));
    if (!m_userEquipmentRecipeModel->IsCreated()) return;
    CancelCalls();
    m_itemHandler->CheckRecipeStatus(); // switches to the layout of a finished piece
}

void BlacksmithDevelopFinishedItem::SetItemData(const Entry& entry,
                                                BlacksmithEquipmentDevelopItemHandler& row) {
    ShowEquipment(entry);
    Listen(m_collectItemButton, [entry, &row] { row.Page().CollectDevelopFinishedEquipment(entry); });
}

} // namespace Gui::Blacksmith
