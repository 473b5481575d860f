#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/widgets/CommonItemModel.h"

namespace Gui {

class EndlessList;

// Shows an item, a character or a piece of equipment on a tile.
void ShowOnTile(CommonCharacterIconHandler& tile, const CommonItemModel& model,
                const AssetSlotBase::UnloadListAction& addUnloadList, std::function<void()> tapAction = {});

// A scrolling grid of rewards (the part ItemGrid).
class ItemIconScrollView : public Engine::Component {
    COMPONENT(ItemIconScrollView)
public:
    using ItemIconAction = std::function<void(const CommonItemModel& model)>;

    void SetList(std::vector<CommonItemModel> models, AssetSlotBase::UnloadListAction addUnloadList,
                 ItemIconAction onClickIcon);

private:
    Engine::Ref<EndlessList> m_list;
};

} // namespace Gui
