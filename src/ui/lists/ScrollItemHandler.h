#pragma once

#include "framework/BaseBehaviour.h"

#include <cstdint>
#include <functional>

namespace Gui {

// A cell of a list, reused for other rows as the player scrolls.
class ScrollItemHandler : public Core::BaseBehaviour {
    COMPONENT(ScrollItemHandler)
public:
    void UpdateItem(int32_t index) { m_itemIndex = index; }
    int32_t GetItemIndex() const { return m_itemIndex; }
    void SetOnUpdate(std::function<void(int32_t index)> action) { m_onUpdate = std::move(action); }

    // Fills the cell with the given row.
    virtual void UpdateItemData(int32_t index) {
        if (m_onUpdate) m_onUpdate(index);
    }

private:
    int32_t m_itemIndex = 0;
    std::function<void(int32_t index)> m_onUpdate;
};

} // namespace Gui
