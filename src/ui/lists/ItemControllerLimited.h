#pragma once

#include "ui/lists/InfiniteScroll.h"

namespace Gui {

// Gives an endless list an end: cells after the last row are hidden, and the content is as long as all the
// rows.
class ItemControllerLimited : public Engine::Component, public IInfiniteScrollSetup {
    COMPONENT(ItemControllerLimited)
public:
    void SetMaxItemCount(int32_t count) { m_maxItemCount = count; } // call before initialising the list
    int32_t MaxItemCount() const { return m_maxItemCount; }

    void OnPostSetupItems() override;
    void OnUpdateItem(int32_t itemCount, Engine::SceneObject& obj) override;

private:
    int32_t m_maxItemCount = 30;
};

} // namespace Gui
