#pragma once

#include "engine/Event.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/ScrollView.h"

#include <deque>

namespace Gui {

// What prepares a list's cells; a component on the list's content.
class IInfiniteScrollSetup {
public:
    virtual ~IInfiniteScrollSetup() = default;
    virtual void OnPostSetupItems() = 0;
    virtual void OnUpdateItem(int32_t itemCount, Engine::SceneObject& obj) = 0;
};

// Shows a list of any length with a handful of cells: those that leave the view on one side come back on the
// other. It stands on the scroll view's content; the cells hang on its upper or left edge.
class InfiniteScroll : public Engine::Component {
    COMPONENT(InfiniteScroll)
public:
    enum class Direction : int32_t { Vertical = 0, Horizontal = 1 };

    // Makes the cells, or fills those that there are anew, where the list stands. How many rows there are
    // must be known by then.
    void InitInfiniteScroll();
    bool IsInitFinished() const { return m_isInitFinished; }

    // Nothing moves any more until the next initialisation.
    void ResetInfiniteScroll();
    void ClearScrollObject();
    // Another template: the old cells go.
    void UpdatePrototypeItemObject(Engine::Ref<Engine::SceneObject> itemPrototype);
    const Engine::SceneObject& ItemPrototype() const { return *m_itemPrototype; }

    // From one row to the next.
    float ItemScale();
    // The cells in the order of their rows.
    const std::deque<Engine::Ref<Engine::SceneObject>>& ItemList() const { return m_itemList; }
    int32_t CurrentItemNo() const { return m_currentItemNo; } // the row that the first of them shows

    Engine::Event<int32_t, Engine::SceneObject&> OnUpdateItem; // a cell shows another row

    void OnCreated() override {
        if (m_itemPrototype) m_itemPrototype->SetActive(false);
    }
    void OnUpdate() override;

private:
    float Position() const; // falls as the player goes forward
    int32_t FirstRow();     // that a cell shows where the list stands
    void Place(Engine::SceneObject& cell, int32_t row);

    Engine::Ref<Engine::SceneObject> m_itemPrototype;
    Engine::Ref<Engine::ScrollView> m_scroll;
    int32_t m_instantateItemCount = 9;
    Direction m_direction = Direction::Vertical;
    std::deque<Engine::Ref<Engine::SceneObject>> m_itemList;
    float m_diffPreFramePosition = 0;
    int32_t m_currentItemNo = 0;
    bool m_isInitFinished = false;
    float m_itemScale = -1; // not measured yet
};

} // namespace Gui

template <>
inline constexpr std::array<std::string_view, 2> Engine::EnumNames<Gui::InfiniteScroll::Direction>{
    "vertical", "horizontal"};
