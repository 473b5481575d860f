#include "ui/lists/EndlessList.h"

#include "engine/time/Tween.h"
#include "framework/EventSystemUtils.h"
#include "ui/lists/ItemControllerLimited.h"

namespace Gui {

COMPONENT_TYPE(EndlessList, Engine::Component, FIELD("content", m_content));

template <class Visit> void EndlessList::ForEachCell(const Visit& visit) {
    for (const Engine::Ref<Engine::SceneObject>& cell : m_content->ItemList())
        visit(cell->GetComponentBelow<ScrollItemHandler>(/*withHidden=*/true));
}

int32_t EndlessList::RowCount() const {
    return m_content->Host().GetComponent<ItemControllerLimited>()->MaxItemCount();
}

float EndlessList::Height() const {
    return m_content->ItemScale() * static_cast<float>(RowCount());
}

void EndlessList::Refill(size_t rows) {
    m_content->Host().GetComponent<ItemControllerLimited>()->SetMaxItemCount(static_cast<int32_t>(rows));
    const bool isFirstTime = m_content->ItemList().empty();
    Engine::SceneObject& content = m_content->Host();
    content.SetSizeDelta({content.SizeDelta().X, Height()});
    MoveTo(content.AnchoredPosition().Y); // there may be fewer rows than before
    m_content->InitInfiniteScroll();
    if (isFirstTime) { // the new cells couldn't be filled yet
        ForEachCell([this](const Engine::Ref<ScrollItemHandler>& cell) {
            cell->SetOnUpdate([this, cell](int32_t row) { m_fill(cell->Host(), row); });
        });
        Refill();
    }
}

void EndlessList::Refill() {
    ForEachCell([](const Engine::Ref<ScrollItemHandler>& cell) {
        if (cell->Host().IsActiveSelf()) cell->UpdateItemData(cell->GetItemIndex());
    });
}

void EndlessList::GoTo(int32_t row) {
    m_content->Host().GetComponentInParents<Engine::ScrollView>()->StopMoving(); // it may still be scrolling
    MoveTo(m_content->ItemScale() * static_cast<float>(row));
}

void EndlessList::GlideTo(int32_t row) {
    constexpr int32_t RowsToGlide = 2; // more would flicker
    constexpr float GlideTime = 1;
    const float place = ClampToLength(m_content->ItemScale() * static_cast<float>(row));
    MoveTo(place - m_content->ItemScale() * RowsToGlide);
    m_content->InitInfiniteScroll(); // or that place is empty for a frame
    Engine::SceneObject& content = m_content->Host();
    const float distance = place - content.AnchoredPosition().Y;
    if (distance == 0) return; // already there: don't block touches
    Engine::Tweens::MoveLocalY(content, content.LocalPosition().Y + distance, GlideTime)
        .SetEase(Engine::Ease::InOutQuad)
        .OnComplete([lock = InputLock::Take()]() mutable { lock.Release(); });
}

void EndlessList::SetCellTemplate(Engine::Ref<Engine::SceneObject> line) {
    m_content->UpdatePrototypeItemObject(line);
}

void EndlessList::MoveTo(float place) {
    Engine::SceneObject& content = m_content->Host();
    content.SetAnchoredPosition({content.AnchoredPosition().X, ClampToLength(place)});
}

float EndlessList::ClampToLength(float place) const {
    const Engine::SceneObject& content = m_content->Host();
    return std::clamp(place, 0.0f, std::max(content.Size().Y - content.Parent()->Size().Y, 0.0f));
}

} // namespace Gui
