#include "ui/lists/InfiniteScroll.h"

#include <cmath>

namespace Gui {

COMPONENT_TYPE(InfiniteScroll, Engine::Component, OPTIONAL_FIELD("prototype", m_itemPrototype),
               OPTIONAL_FIELD("scroll", m_scroll), FIELD("cells", m_instantateItemCount),
               FIELD("direction", m_direction));

namespace {

// How many rows may be scrolled out of view before a cell is reused on the other side.
constexpr int32_t RowsBeforeView = 2;

std::vector<IInfiniteScrollSetup*> SetupsOn(const Engine::SceneObject& object) {
    std::vector<IInfiniteScrollSetup*> setups;
    for (Engine::Component* component : object.Components())
        if (auto* setup = dynamic_cast<IInfiniteScrollSetup*>(component)) setups.push_back(setup);
    return setups;
}

} // namespace

float InfiniteScroll::ItemScale() {
    const bool isMeasured = m_itemScale != -1;
    if (m_itemPrototype && !isMeasured) {
        const Engine::Vector2 size = m_itemPrototype->Size();
        m_itemScale = m_direction == Direction::Vertical ? size.Y : size.X;
    }
    return m_itemScale;
}

float InfiniteScroll::Position() const {
    const Engine::Vector2 position = Host().AnchoredPosition();
    return m_direction == Direction::Vertical ? -position.Y : position.X;
}

void InfiniteScroll::Place(Engine::SceneObject& cell, int32_t row) {
    const float distance = ItemScale() * static_cast<float>(row);
    if (m_direction == Direction::Vertical)
        cell.SetAnchoredPosition({0, -distance});
    else
        cell.SetAnchoredPosition({distance, 0});
}

// Cells keep their rows as long as those are visible.
int32_t InfiniteScroll::FirstRow() {
    const float rowsAbove = -Position() / ItemScale(); // scrolled out of view
    const bool mayStay = rowsAbove >= static_cast<float>(m_currentItemNo) &&
                         rowsAbove <= static_cast<float>(m_currentItemNo + RowsBeforeView);
    if (mayStay) return m_currentItemNo;
    return std::max(static_cast<int32_t>(std::ceil(rowsAbove)) - RowsBeforeView, 0);
}

void InfiniteScroll::InitInfiniteScroll() {
    const bool isFirstTime = m_itemList.empty();
    const int32_t firstRow = isFirstTime ? 0 : FirstRow();
    ResetInfiniteScroll();
    m_currentItemNo = firstRow;
    m_firstCellPosition = -ItemScale() * static_cast<float>(firstRow);

    if (!m_scroll) m_scroll = Host().GetComponentInParents<Engine::ScrollView>();
    m_scroll->SetAxes(m_direction == Direction::Vertical, m_direction == Direction::Horizontal);
    m_scroll->SetContent(Host());
    m_itemPrototype->SetActive(false);

    const std::vector<IInfiniteScrollSetup*> setups = SetupsOn(Host());
    const int32_t cellCount = isFirstTime ? m_instantateItemCount : static_cast<int32_t>(m_itemList.size());
    for (int32_t place = 0; place < cellCount; ++place) {
        if (isFirstTime) {
            m_itemList.emplace_back(m_itemPrototype->Copy(Host()));
            m_itemList.back()->SetName(std::to_string(place));
        }
        Engine::SceneObject& cell = *m_itemList[static_cast<size_t>(place)];
        const int32_t row = firstRow + place;
        Place(cell, row);
        cell.SetActive(true);
        for (IInfiniteScrollSetup* setup : setups) setup->OnUpdateItem(row, cell);
    }
    for (IInfiniteScrollSetup* setup : setups) setup->OnPostSetupItems();
    m_isInitFinished = true;
}

void InfiniteScroll::ResetInfiniteScroll() {
    m_firstCellPosition = 0;
    m_currentItemNo = 0;
    m_isInitFinished = false;
}

void InfiniteScroll::ClearScrollObject() {
    m_itemList.clear();
    Host().DestroyChildren();
}

void InfiniteScroll::UpdatePrototypeItemObject(Engine::Ref<Engine::SceneObject> itemPrototype) {
    if (itemPrototype != m_itemPrototype) {
        ResetInfiniteScroll();
        m_itemScale = -1; // to be measured again
        ClearScrollObject();
    }
    m_itemPrototype = itemPrototype;
}

void InfiniteScroll::OnUpdate() {
    if (!m_isInitFinished || m_itemList.empty()) return;
    const float pitch = ItemScale();
    if (pitch <= 0) return;
    const auto show = [this](int32_t row, Engine::Ref<Engine::SceneObject> cell) {
        Place(*cell, row);
        OnUpdateItem.Fire(row, *cell);
    };
    // Filling a cell may reset the list, so both loops also check that it is still initialised.

    // Scrolling forward: the first cell becomes the last one.
    while (m_isInitFinished && Position() - m_firstCellPosition < -RowsBeforeView * pitch) {
        m_firstCellPosition -= pitch;
        m_itemList.push_back(m_itemList.front());
        m_itemList.pop_front();
        ++m_currentItemNo;
        const int32_t lastRow = m_currentItemNo + static_cast<int32_t>(m_itemList.size()) - 1;
        show(lastRow, m_itemList.back());
    }
    // Scrolling back: the last cell becomes the first one.
    while (m_isInitFinished && Position() - m_firstCellPosition > 0) {
        m_firstCellPosition += pitch;
        m_itemList.push_front(m_itemList.back());
        m_itemList.pop_back();
        --m_currentItemNo;
        show(m_currentItemNo, m_itemList.front());
    }
}

} // namespace Gui
