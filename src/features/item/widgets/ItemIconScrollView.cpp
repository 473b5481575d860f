#include "features/item/widgets/ItemIconScrollView.h"

namespace Gui {

COMPONENT_TYPE(ItemIconListLineHandler, ScrollItemHandler);
COMPONENT_TYPE(ItemIconScrollView, Engine::Component, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));

void ItemIconListLineHandler::SetActions(UnloadListAction addUnloadList, ItemIconAction onClick) {
    _addUnloadList = std::move(addUnloadList);
    _onClickIcon = std::move(onClick);
}

void ItemIconListLineHandler::SetItemToHandler(CommonCharacterIconHandler& itemHandler,
                                               const CommonItemModel* model) {
    itemHandler.ActiveCurrentObject(model);
    if (!model) return;
    const Callback tap = [onClick = _onClickIcon, model = *model] { onClick(model); };
    if (model->EquipmentMaster)
        itemHandler.SetEquipmentInfo(*model->EquipmentMaster, _addUnloadList, tap);
    else if (model->CharacterMaster)
        itemHandler.SetCharacterInfo(model->CharacterMaster, _addUnloadList, tap);
    else if (model->ItemMaster)
        itemHandler.SetItemInfo(*model->ItemMaster, _addUnloadList, tap);
    else
        itemHandler.SetBlankFrame(); // the master data doesn't know it
    itemHandler.SetAmount(model->Count);
}

void ItemIconScrollView::SetActions(UnloadListAction addUnloadList, ItemIconAction onClickIcon) {
    _addUnloadList = std::move(addUnloadList);
    _onClickIcon = std::move(onClickIcon);
}

void ItemIconScrollView::OnUpdateLine(int32_t itemIndex, LineHandler& lineHandler) {
    static_cast<ItemIconListLineHandler&>(lineHandler).SetActions(_addUnloadList, _onClickIcon);
    ScrollListView::OnUpdateLine(itemIndex, lineHandler);
}

} // namespace Gui
