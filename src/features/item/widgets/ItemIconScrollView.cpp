#include "features/item/widgets/ItemIconScrollView.h"

#include "features/item/widgets/RewardTile.h"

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
    RewardTile::Show(itemHandler, *model, _addUnloadList,
                     [onClick = _onClickIcon, model = *model] { onClick(model); });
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
