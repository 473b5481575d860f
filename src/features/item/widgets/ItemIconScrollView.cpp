#include "features/item/widgets/ItemIconScrollView.h"

namespace Gui {

COMPONENT_TYPE(ItemIconListLineHandler, ScrollItemHandler);
COMPONENT_TYPE(ItemIconScrollView, Engine::Component, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));

void ShowOnTile(CommonCharacterIconHandler& tile, const CommonItemModel& model,
                const AssetPlaceBase::UnloadListAction& addUnloadList, std::function<void()> tapAction) {
    if (model.EquipmentMaster)
        tile.SetEquipmentInfo(*model.EquipmentMaster, addUnloadList, std::move(tapAction));
    else if (model.CharacterMaster)
        tile.SetCharacterInfo(model.CharacterMaster, addUnloadList, std::move(tapAction));
    else if (model.ItemMaster)
        tile.SetItemInfo(*model.ItemMaster, addUnloadList, std::move(tapAction));
    else
        tile.SetBlankFrame(); // the master data doesn't know it
}

void ItemIconListLineHandler::SetActions(UnloadListAction addUnloadList, ItemIconAction onClick) {
    _addUnloadList = std::move(addUnloadList);
    _onClickIcon = std::move(onClick);
}

void ItemIconListLineHandler::SetItemToHandler(CommonCharacterIconHandler& itemHandler,
                                               const CommonItemModel* model) {
    itemHandler.ActiveCurrentObject(model);
    if (!model) return;
    ShowOnTile(itemHandler, *model, _addUnloadList,
               [onClick = _onClickIcon, model = *model] { onClick(model); });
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
