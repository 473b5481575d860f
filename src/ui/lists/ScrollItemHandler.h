#pragma once

#include "framework/BaseBehaviour.h"

#include <cstdint>
#include <functional>

namespace Gui {

// A cell of a list. As the player scrolls, it is filled with another row again and again.
class ScrollItemHandler : public Core::BaseBehaviour {
    COMPONENT(ScrollItemHandler)
public:
    void UpdateItem(int32_t index) { m_itemIndex = index; }
    int32_t GetItemIndex() const { return m_itemIndex; }
    void SetOnUpdate(std::function<void(int32_t index)> action) { m_onUpdate = std::move(action); }

    // The cell shows that row from now on.
    virtual void UpdateItemData(int32_t index) {
        if (m_onUpdate) m_onUpdate(index);
    }

private:
    int32_t m_itemIndex = 0;
    std::function<void(int32_t index)> m_onUpdate;
};

} // namespace Gui
