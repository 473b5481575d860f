#include "features/raid/screens/top/CPRecoverPopups.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/ItemIcon.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/RaidMessages.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(CPRecoverItemInfo, Core::BaseBehaviour, FIELD("icon", icon), FIELD("text", text));
COMPONENT_TYPE(CPRecoverSelectPopup, PopupWindowBase, FIELD("one", recoverSingleButton),
               FIELD("all", recoverAllButton), FIELD("item", itemInfo));
COMPONENT_TYPE(CPRecoverConfirmPopup, PopupWindowBase, FIELD("title", title), FIELD("points", cpText),
               FIELD("ok", okButton), FIELD("okText", okButtonText), FIELD("details", transactionInfoButton),
               FIELD("item", itemInfo));

namespace Texts = MessageConstants;
using Engine::Format;

void CPRecoverItemInfo::SetItemInfo(const CommonItemModel& item, int32_t after) {
    icon->SetItemImage(item.ItemType, item.MasterId, /*num=*/0); // the text shows the number
    text->SetText(after < 0 ? Format(Texts::RaidCPRecoverItemNum, item.Count)
                            : Format(Texts::RaidCPRecoverBeforeAfter, item.Count, after));
}

void CPRecoverItemInfo::SetTextColor(Engine::Colour colour) {
    text->SetColour(colour);
}

void CPRecoverSelectPopup::Initialize(const CommonItemModel& item, Chosen chosen) {
    itemInfo->SetItemInfo(item);
    Listen(recoverSingleButton, [chosen] { chosen(/*isAll=*/false); });
    Listen(recoverAllButton, [chosen] { chosen(/*isAll=*/true); });
}

void CPRecoverConfirmPopup::Initialize(const CommonItemModel& itemModel, int32_t cpCurrent, int32_t cpAfter,
                                       int32_t itemAfter, Callback onClickOK,
                                       Callback onClickTransactionInfo) {
    constexpr Engine::Colour dark{0.29f, 0.19f, 0.25f, 1}, red{0.78f, 0.25f, 0.18f, 1};
    const bool isShort = itemAfter < 0; // the player has too few; -itemAfter are missing
    itemInfo->SetItemInfo(itemModel, itemAfter);
    itemInfo->SetTextColor(isShort ? red : dark);
    title->SetText(isShort ? Texts::ErrMsg_NotEnoughGem : Texts::RaidCPRecoverConfirm);
    cpText->SetText(isShort ? Format(Texts::RaidGemShortage, -itemAfter)
                            : Format(Texts::RaidCPBeforeAfter, cpCurrent, cpAfter));
    okButtonText->SetText(isShort ? Texts::Button_Shop : Texts::Button_Decision);
    transactionInfoButton->Host().SetActive(itemModel.ItemType == Core::ItemType::Gem ||
                                            itemModel.ItemType == Core::ItemType::PaidGem);
    Listen(okButton, std::move(onClickOK));
    Listen(transactionInfoButton, std::move(onClickTransactionInfo));
}

} // namespace Gui::RaidTop
