#include "ui/lists/EndlessList.h"

#include "ui/lists/ItemControllerLimited.h"

namespace Gui {

COMPONENT_TYPE(EndlessList, Engine::Component, FIELD("content", m_content));

template <class Visit> void EndlessList::ForEachCell(const Visit& visit) {
    for (const Engine::Ref<Engine::SceneObject>& cell : m_content->ItemList())
        visit(cell->GetComponentBelow<ScrollItemHandler>());
}

int32_t EndlessList::RowCount() const {
    return m_content->Host().GetComponent<ItemControllerLimited>()->MaxItemCount();
}

void EndlessList::ShowRows(int32_t count, Fill fill) {
    m_fill = std::move(fill);
    m_content->Host().GetComponent<ItemControllerLimited>()->SetMaxItemCount(count);
    const bool isFirstTime = m_content->ItemList().empty();
    m_content->InitInfiniteScroll();
    if (isFirstTime) {
        ForEachCell([this](const Engine::Ref<ScrollItemHandler>& cell) {
            cell->SetOnUpdate([this, cell](int32_t row) { m_fill(*cell, row); });
        });
        Refill();
    }
    GoTo(0);
}

void EndlessList::Refill() {
    ForEachCell([](const Engine::Ref<ScrollItemHandler>& cell) {
        if (cell->Host().IsActive()) cell->UpdateItemData(cell->GetItemIndex());
    });
}

void EndlessList::GoTo(int32_t row) {
    Engine::SceneObject& content = m_content->Host();
    const float room = content.Size().Y - content.Parent()->Size().Y;
    const float target = m_content->ItemScale() * static_cast<float>(row);
    content.SetAnchoredPosition(
        {content.AnchoredPosition().X, std::clamp(target, 0.0f, std::max(room, 0.0f))});
}

} // namespace Gui
