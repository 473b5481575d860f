#include "ui/lists/ItemControllerLimited.h"

#include "ui/lists/ScrollItemHandler.h"

namespace Gui {

COMPONENT_TYPE(ItemControllerLimited, Engine::Component, FIELD("rows", m_maxItemCount));

void ItemControllerLimited::OnPostSetupItems() {
    const Engine::Ref<InfiniteScroll> list = Host().GetComponent<InfiniteScroll>();
    list->OnUpdateItem.RemoveAll();
    list->OnUpdateItem.Add(this, [this](int32_t row, Engine::SceneObject& cell) { OnUpdateItem(row, cell); });
    Host().SetSizeDelta({Host().SizeDelta().X, list->ItemScale() * static_cast<float>(m_maxItemCount)});
}

void ItemControllerLimited::OnUpdateItem(int32_t itemCount, Engine::SceneObject& obj) {
    const bool isRow = itemCount >= 0 && itemCount < m_maxItemCount;
    obj.SetActive(isRow);
    if (!isRow) return;
    if (const auto handler = obj.GetComponentBelow<ScrollItemHandler>(/*withHidden=*/true)) {
        handler->UpdateItem(itemCount);
        handler->UpdateItemData(itemCount);
    }
}

} // namespace Gui
