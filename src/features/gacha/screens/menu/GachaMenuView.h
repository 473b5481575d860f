#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "ui/AssetPlace.h"
#include "ui/lists/ScrollItemHandler.h"

#include <map>

namespace Engine {
class Button;
class Image;
class Picture;
class ScrollView;
} // namespace Engine
namespace Gui {
class InfiniteScroll;
class ItemControllerLimited;
} // namespace Gui

namespace Gui::Gacha {

// All that is open, a banner each.
class GachaMenuView : public Core::BaseBehaviour {
    COMPONENT(GachaMenuView)
public:
    using MenuItem = Engine::Ptr<UIGachaMenuItemModel>;
    using MenuItems = std::vector<MenuItem>;
    using SelectAction = std::function<void(const MenuItem& entry)>;

    // Fetches the banners, chooses the first entry, and is complete then. Who is chosen is told once.
    void Init(const MenuItems& entries, SelectAction selectAction);
    bool IsInitComplete() const { return m_isInitComplete; }

    void SelectItem(const MenuItem& entry);
    void AdjustScrollPosition(int32_t index); // moves the list until that entry is seen

    MenuItem ItemAt(int32_t index) const;
    bool IsCurrentItem(const MenuItem& entry) const { return entry == m_currentGachaItem; }
    Engine::Ptr<Engine::Picture> GetBannerImage(const MenuItem& entry) const;

private:
    void InitBannerImage();
    static std::string BannerOf(const UIGachaMenuItemModel& entry);
    Engine::Routine InitScrollItem();

    Engine::Ref<InfiniteScroll> m_InfiniteScroll;
    Engine::Ref<ItemControllerLimited> m_ItemControllerLimited;
    Engine::Ref<Engine::ScrollView> m_scrollRect;
    MenuItems m_entries;
    MenuItem m_currentGachaItem;
    SelectAction m_selectAction;
    std::map<const UIGachaMenuItemModel*, Engine::Ptr<Engine::Picture>> m_bannerImages;
    bool m_isInitComplete = false;
};

class GachaMenuButtonItemHandler : public ScrollItemHandler {
    COMPONENT(GachaMenuButtonItemHandler)
public:
    void UpdateItemData(int32_t index) override;

    Engine::Ptr<UIGachaMenuItemModel> MenuItemModel;
    void SetCursorVisible(bool isVisible);

private:
    Engine::Ref<GachaMenuView> m_menu;
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Image> m_image;
    Engine::Ref<Engine::SceneObject> m_cursor;
};

} // namespace Gui::Gacha
