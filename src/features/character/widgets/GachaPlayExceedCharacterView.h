#pragma once

#include "ui/AssetPlace.h"
#include "ui/lists/ScrollItemHandler.h"

#include <vector>

namespace CoreManager::Gacha {
struct GachaResultModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class Picture;
class ScrollView;
} // namespace Engine

namespace Gui {

class InfiniteScroll;
class ItemControllerLimited;

// Lists who has come once more, and what the player keeps of each: a copy of the special skill (the part
// LimitBreaks). A routine awaits it, which goes on when the player has closed it.
class GachaPlayExceedCharacterView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayExceedCharacterView)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>; // of a character that the player has
    using Results = std::vector<Result>;

    Engine::Routine Open(Results models);

    Result ResultAt(int32_t index) const;
    static Results InOrder(Results models); // the most stars first, then by id

private:
    void ShowRows();
    void ClosePopup();

    Engine::Ref<Engine::SceneObject> window;
    Engine::Ref<InfiniteScroll> m_InfiniteScroll;
    Engine::Ref<ItemControllerLimited> m_ItemControllerLimited;
    Engine::Ref<Engine::ScrollView> m_scrollrect;
    Engine::Ref<Engine::Button> m_confirmButton;
    Results m_resultData;
    bool m_isClose = true;
};

class GachaPlayExceedCharacterItemHandler : public ScrollItemHandler {
    COMPONENT(GachaPlayExceedCharacterItemHandler)
public:
    void UpdateItemData(int32_t index) override;

private:
    Engine::Ref<GachaPlayExceedCharacterView> m_gachaPlayExceedCharacterView;
    Engine::Ref<Engine::Image> m_characterIcon, m_itemIcon;
    Engine::Ref<Engine::Label> m_name, m_itemName, m_itemDescription;
    AssetPlace<Engine::Picture> m_card{*this}, m_item{*this};
};

} // namespace Gui
