#pragma once

#include "engine/Event.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/ScrollView.h"

#include <deque>

namespace Gui {

// Prepares a list's cells. Implemented by components on the list's content.
class IInfiniteScrollSetup {
public:
    virtual ~IInfiniteScrollSetup() = default;
    virtual void OnPostSetupItems() = 0;
    virtual void OnUpdateItem(int32_t itemCount, Engine::SceneObject& obj) = 0;
};

// Shows a list of any length with a handful of cells: those that leave the view on one side are reused on the
// other. It belongs on the scroll view's content; the cells are anchored to the content's top or left edge.
class InfiniteScroll : public Engine::Component {
    COMPONENT(InfiniteScroll)
public:
    enum class Direction : int32_t { Vertical = 0, Horizontal = 1 };

    // Creates the cells, or refills existing ones at the current scroll position. The number of rows must be
    // known by then.
    void InitInfiniteScroll();
    bool IsInitFinished() const { return m_isInitFinished; }

    // Stops recycling cells until the next initialisation.
    void ResetInfiniteScroll();
    void ClearScrollObject();
    // Sets the template of the cells. Changing it destroys the existing ones.
    void UpdatePrototypeItemObject(Engine::Ref<Engine::SceneObject> itemPrototype);
    const Engine::SceneObject& ItemPrototype() const { return *m_itemPrototype; }

    // The distance from one row to the next.
    float ItemScale();
    // The cells in the order of their rows.
    const std::deque<Engine::Ref<Engine::SceneObject>>& ItemList() const { return m_itemList; }
    int32_t CurrentItemNo() const { return m_currentItemNo; } // the row shown by the first of them

    Engine::Event<int32_t, Engine::SceneObject&> OnUpdateItem; // a cell shows another row

    void OnCreated() override {
        if (m_itemPrototype) m_itemPrototype->SetActive(false);
    }
    void OnUpdate() override;

private:
    float Position() const; // decreases as the player scrolls forward
    int32_t FirstRow();     // the first row that needs a cell at the current scroll position
    void Place(Engine::SceneObject& cell, int32_t row);

    Engine::Ref<Engine::SceneObject> m_itemPrototype;
    Engine::Ref<Engine::ScrollView> m_scroll;
    int32_t m_instantateItemCount = 9;
    Direction m_direction = Direction::Vertical;
    std::deque<Engine::Ref<Engine::SceneObject>> m_itemList;
    float m_firstCellPosition = 0; // the scroll position at which the first cell is at the edge of the view
    int32_t m_currentItemNo = 0;
    bool m_isInitFinished = false;
    float m_itemScale = -1; // not measured yet
};

} // namespace Gui

template <>
inline constexpr std::array<std::string_view, 2> Engine::EnumNames<Gui::InfiniteScroll::Direction>{
    "vertical", "horizontal"};
