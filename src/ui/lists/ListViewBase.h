#pragma once

#include "engine/time/Tween.h"
#include "ui/EventSystemUtils.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ScrollHelper.h"
#include "ui/lists/ScrollItemHandler.h"

#include <vector>

namespace Gui {

// A list with a cell for each row. Handler is the class of the cells; Base what the list is besides: a popup,
// unless told otherwise.
template <class Handler, class Base = PopupWindowBase> class ListViewBase : public Base {
public:
    // Fills all cells, those beyond the last row too: OnUpdateItem passes over what it has nothing for.
    void Initialize();
    void SetActiveScroll(bool isActive) { m_scroll->Host().SetActive(isActive); }
    void ResetScroll() {
        if (m_scroll)
            ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll,
                                                              ScrollVerticalNormalizedPosition::Top);
    }
    // Glides until that row stands near the top.
    void AdjustScrollPosition(int32_t index, int32_t maxCount);

protected:
    virtual void OnUpdateItem(int32_t index, Handler& item) = 0;

    Engine::Ref<InfiniteScroll> m_infiniteScroll;
    Engine::Ref<ItemControllerLimited> m_itemControllerLimited;
    Engine::Ref<Engine::ScrollView> m_scroll;
    std::vector<Engine::Ref<Handler>> m_handlers;
};

template <class Handler, class Base> void ListViewBase<Handler, Base>::Initialize() {
    m_handlers.clear();
    m_infiniteScroll->InitInfiniteScroll();
    int32_t index = 0;
    for (const Engine::Ref<Engine::SceneObject>& cell : m_infiniteScroll->ItemList()) {
        const Engine::Ref<Handler> handler = cell->template GetComponent<Handler>();
        handler->SetOnUpdate([this, handler](int32_t row) { OnUpdateItem(row, *handler); });
        m_handlers.push_back(handler);
        OnUpdateItem(index++, *handler);
    }
}

template <class Handler, class Base>
void ListViewBase<Handler, Base>::AdjustScrollPosition(int32_t index, int32_t maxCount) {
    EventSystemUtils::Instance()->SetEventSystem(false);
    const float half = m_scroll->Host().Size().Y / 2;
    const float pitch = m_infiniteScroll->ItemScale();
    const float target =
        std::min(half + pitch * static_cast<float>(index) + 15, pitch * static_cast<float>(maxCount) - half);
    Engine::SceneObject& content = m_infiniteScroll->Host();
    Engine::Tweens::MoveLocalY(content, target, 1)
        .SetEase(Engine::Ease::InOutQuad)
        .OnStart([&content] {
            content.SetLocalPosition({content.LocalPosition().X, 0, content.LocalPosition().Z});
        })
        .OnComplete([] { EventSystemUtils::Instance()->SetEventSystem(true); });
}

} // namespace Gui
