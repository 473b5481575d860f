#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "ui/AssetSlot.h"
#include "ui/lists/ScrollItemHandler.h"

#include <map>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class EndlessList;
}

namespace Gui::Gacha {

// The menu of all open gachas, with a banner each.
class GachaMenuView : public Core::BaseBehaviour {
    COMPONENT(GachaMenuView)
public:
    using MenuItem = Engine::Ptr<UIGachaMenuItemModel>;
    using MenuItems = std::vector<MenuItem>;
    using SelectAction = std::function<void(const MenuItem& entry)>;

    // Loads the banners, then selects the first entry. `selectAction` runs whenever the selection changes.
    void Init(const MenuItems& entries, SelectAction selectAction);
    bool IsInitComplete() const { return m_isInitComplete; }

    void SelectItem(const MenuItem& entry);
    void GoTo(int32_t index); // scrolls to an entry

private:
    void InitBannerImage();
    static std::string BannerOf(const UIGachaMenuItemModel& entry);
    Engine::Routine InitScrollItem();

    Engine::Ref<EndlessList> m_list;
    MenuItems m_entries;
    MenuItem m_currentGachaItem;
    SelectAction m_selectAction;
    std::map<const UIGachaMenuItemModel*, Engine::Ptr<Engine::Picture>> m_bannerImages;
    bool m_isInitComplete = false;
};

class GachaMenuButtonItemHandler : public ScrollItemHandler {
    COMPONENT(GachaMenuButtonItemHandler)
public:
    void Show(const UIGachaMenuItemModel& entry, const Engine::Ptr<Engine::Picture>& banner, bool isChosen,
              Callback choose);

private:
    void ShowFace(const UIGachaMenuItemModel& entry);

    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Image> m_image, m_faceImage; // m_faceImage: the first character featured
    Engine::Ref<Engine::Label> m_name, m_words;
    Engine::Ref<Engine::SceneObject> m_cursor;
    AssetSlot<Engine::Picture> m_face{*this};
};

} // namespace Gui::Gacha
