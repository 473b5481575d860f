#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/widgets/CommonItemModel.h"
#include "ui/lists/ScrollListView.h"

namespace Gui {

// Any tile shows any of these.
void ShowOnTile(CommonCharacterIconHandler& tile, const CommonItemModel& model,
                const AssetPlaceBase::UnloadListAction& addUnloadList, std::function<void()> tapAction = {});

using ItemIconAction = std::function<void(const CommonItemModel& model)>;

// A row of the grid. Its tiles are the parts CharacterIconAmount.
class ItemIconListLineHandler : public ScrollListLineHandler<CommonCharacterIconHandler, CommonItemModel> {
    COMPONENT(ItemIconListLineHandler)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void SetActions(UnloadListAction addUnloadList, ItemIconAction onClick);

protected:
    void SetItemToHandler(CommonCharacterIconHandler& itemHandler, const CommonItemModel* model) override;

private:
    UnloadListAction _addUnloadList;
    ItemIconAction _onClickIcon;
};

// A scrolling grid of rewards (the part ItemGrid): SetActions, then SetList.
class ItemIconScrollView : public ScrollListView<CommonCharacterIconHandler, CommonItemModel> {
    COMPONENT(ItemIconScrollView)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void SetActions(UnloadListAction addUnloadList, ItemIconAction onClickIcon);

protected:
    void OnUpdateLine(int32_t itemIndex, LineHandler& lineHandler) override;

private:
    UnloadListAction _addUnloadList;
    ItemIconAction _onClickIcon;
};

} // namespace Gui
