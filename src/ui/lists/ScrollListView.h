#pragma once

#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ScrollHelper.h"
#include "ui/lists/ScrollItemHandler.h"

#include <functional>
#include <vector>

namespace Gui {

// A row of several items. A derived line says how a model is shown.
template <class ItemHandler, class ItemModel> class ScrollListLineHandler : public ScrollItemHandler {
public:
    using Model = ItemModel;
    using SelectAction = std::function<void(ItemHandler&, const Model&)>;
    using SelectedFunc = std::function<bool(const Model&)>;
    using UpdateAction = std::function<void(int32_t index, ScrollListLineHandler& line)>;

    void SetItemEvents(UpdateAction onUpdateLine, SelectAction onSelectItem, SelectedFunc isSelected) {
        m_onUpdateLine = std::move(onUpdateLine);
        m_onSelectItem = std::move(onSelectItem);
        m_isSelected = std::move(isSelected);
    }

    // Without models the row is hidden.
    virtual void SetList(const std::vector<Model>& models) {
        m_modelsAtLine = models;
        m_itemHandlers = Host().template GetComponentsBelow<ItemHandler>(true);
        Host().SetActive(!models.empty());
        if (models.empty()) return;
        for (size_t index = 0; index < m_itemHandlers.size(); ++index)
            SetItemToHandler(*m_itemHandlers[index],
                             index < models.size() ? &m_modelsAtLine[index] : nullptr);
    }

    void UpdateItemData(int32_t index) override {
        if (m_onUpdateLine) m_onUpdateLine(index, *this);
    }

protected:
    virtual void SetItemToHandler(ItemHandler& itemHandler, const Model* model) = 0; // null: an empty place

    std::vector<Engine::Ref<ItemHandler>> m_itemHandlers;
    std::vector<Model> m_modelsAtLine;
    SelectAction m_onSelectItem;
    SelectedFunc m_isSelected;

private:
    UpdateAction m_onUpdateLine;
};

// A list whose rows hold several items each, such as icons.
template <class ItemHandler, class Model> class ScrollListView : public Engine::Component {
public:
    using LineHandler = ScrollListLineHandler<ItemHandler, Model>;

    void SetItemsPerLine(int32_t count) {
        if (count > 0) m_itemsPerLine = count;
    }
    void SetSelectAction(typename LineHandler::SelectAction onSelect,
                         typename LineHandler::SelectedFunc isSelected) {
        m_onSelectItem = std::move(onSelect);
        m_isSelectItem = std::move(isSelected);
    }

    // maxCount is for lists that show how many there may be.
    virtual void SetList(const std::vector<Model>& models, int32_t /*maxCount*/) {
        m_itemsAtLine.clear();
        const auto perLine = static_cast<size_t>(m_itemsPerLine);
        for (size_t first = 0; first < models.size(); first += perLine)
            m_itemsAtLine.emplace_back(models.begin() + static_cast<ptrdiff_t>(first),
                                       models.begin() +
                                           static_cast<ptrdiff_t>(std::min(first + perLine, models.size())));
        UpdateScrollItem();
    }

    virtual void UpdateScrollItem() {
        m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(m_itemsAtLine.size()));
        m_infiniteScroll->InitInfiniteScroll();
        m_lineHandlers = m_infiniteScroll->Host().template GetComponentsBelow<LineHandler>();
        for (const auto& line : m_lineHandlers) {
            line->SetItemEvents([this](int32_t index, LineHandler& changed) { OnUpdateLine(index, changed); },
                                m_onSelectItem, m_isSelectItem);
            line->UpdateItemData(line->GetItemIndex());
        }
        ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll, ScrollVerticalNormalizedPosition::Top);
    }

protected:
    // Hands a row its models.
    virtual void OnUpdateLine(int32_t itemIndex, LineHandler& lineHandler) {
        if (itemIndex >= 0 && itemIndex < static_cast<int32_t>(m_itemsAtLine.size()))
            lineHandler.SetList(m_itemsAtLine[static_cast<size_t>(itemIndex)]);
    }

    Engine::Ref<InfiniteScroll> m_infiniteScroll;
    Engine::Ref<ItemControllerLimited> m_itemControllerLimited;
    Engine::Ref<Engine::ScrollView> m_scroll;
    std::vector<Engine::Ref<LineHandler>> m_lineHandlers;
    std::vector<std::vector<Model>> m_itemsAtLine;
    int32_t m_itemsPerLine = 5;
    typename LineHandler::SelectAction m_onSelectItem;
    typename LineHandler::SelectedFunc m_isSelectItem;
};

} // namespace Gui
