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
    const bool isFinished = entry->IsCreated(), isRecipe = entry->IsRecipe();
    m_backgroundImage->SetColour(isRecipe ? Engine::Colour{1, 1, 1, 1}
                                          : Engine::Colour{243 / 255.0f, 72 / 255.0f, 0, 1});
    m_recipeItemHandler->Host().SetActive(isRecipe);
    m_recipeDevelopHandler->Host().SetActive(!isRecipe && !isFinished);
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
    BlacksmithEquipmentDevelopView& page = row.Page();
    for (size_t place = 0; place < m_materialHandler.size(); ++place) {
        const int32_t item = recipe.ResourceItemId.at(place), needed = recipe.ResourceItemValue.at(place);
        m_materialHandler[place]->SetItemInfo(item, BlacksmithRules::GetUserItemCount(item), needed,
                                              BlacksmithContext::AddUnloadList, [&page, item, needed] {
                                                  BlacksmithContext::View().GettingResources().OpenPopup(
                                                      item, needed, BlacksmithContext::Point,
                                                      [&page] { page.UpdateRecipeItemPossession(); });
                                              });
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
    CancelCalls();
    CallRepeatedly(1, 1, [this] {
        if (Host().IsActive()) CountDownReaminderTime();
    });
    CountDownReaminderTime();
}

void BlacksmithDevelopingItem::CountDownReaminderTime() {
    const int32_t left = BlacksmithRules::GetRemainderSecond(m_userEquipmentRecipeModel);
    m_makeupTime->SetText(left >= 60 ? Format(Texts::EquipmentDevelopingTimeMinSec, left / 60, left % 60)
                                     : Format(Texts::EquipmentDevelopingTimeSec, left));
    if (!m_userEquipmentRecipeModel->IsCreated()) return;
    CancelCalls();
    m_itemHandler->CheckRecipeStatus();
}

void BlacksmithDevelopFinishedItem::SetItemData(const Entry& entry,
                                                BlacksmithEquipmentDevelopItemHandler& row) {
    ShowEquipment(entry);
    Listen(m_collectItemButton, [entry, &row] { row.Page().CollectDevelopFinishedEquipment(entry); });
}

} // namespace Gui::Blacksmith
