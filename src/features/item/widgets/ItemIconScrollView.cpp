#include "features/item/widgets/ItemIconScrollView.h"

#include "ui/lists/EndlessList.h"

namespace Gui {

COMPONENT_TYPE(ItemIconScrollView, Engine::Component, FIELD("list", m_list));

void ShowOnTile(CommonCharacterIconHandler& tile, const CommonItemModel& model,
                const AssetSlotBase::UnloadListAction& addUnloadList, std::function<void()> tapAction) {
    if (model.EquipmentMaster)
        tile.SetEquipmentInfo(*model.EquipmentMaster, addUnloadList, std::move(tapAction));
    else if (model.CharacterMaster)
        tile.SetCharacterInfo(model.CharacterMaster, addUnloadList, std::move(tapAction));
    else if (model.ItemMaster)
        tile.SetItemInfo(*model.ItemMaster, addUnloadList, std::move(tapAction));
    else
        tile.SetBlankFrame(); // not in the master data
}

void ItemIconScrollView::SetList(std::vector<CommonItemModel> models,
                                 AssetSlotBase::UnloadListAction addUnloadList, ItemIconAction onClickIcon) {
    const size_t count = models.size();
    m_list->GoTo(0);
    m_list->ShowTiles<CommonCharacterIconHandler>(
        count, [models = std::move(models), addUnloadList = std::move(addUnloadList),
                onClickIcon = std::move(onClickIcon)](auto& tile, size_t index) {
            const CommonItemModel& model = models[index];
            ShowOnTile(tile, model, addUnloadList, [onClickIcon, model] { onClickIcon(model); });
            tile.SetAmount(model.Count);
        });
}

} // namespace Gui
