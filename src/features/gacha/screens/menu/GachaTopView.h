#pragma once

#include "features/gacha/GachaManager.h"
#include "features/gacha/screens/UIGachaModels.h"
#include "framework/BaseBehaviour.h"

namespace Gui::Gacha {

class GachaMenuView;
class GachaPageView;

// The menu with its banners, and the page of the one that is chosen.
class GachaTopView : public Core::BaseBehaviour {
    COMPONENT(GachaTopView)
public:
    using MenuItem = Engine::Ptr<UIGachaMenuItemModel>;
    using MenuItems = std::vector<MenuItem>;

    void Init(const CoreManager::Gacha::GachaManager::Gachas& gachas);
    bool IsInitComplete() const;

    // By the id of a gacha or of a ticket; one that is not there changes nothing.
    void SelectById(int32_t id);

    // An entry for each gacha, or for each of its tickets.
    static MenuItems MakeEntries(const CoreManager::Gacha::GachaManager::Gachas& gachas);

private:
    Engine::Ref<GachaMenuView> gachaMenuView;
    Engine::Ref<GachaPageView> gachaPageView;
    MenuItems m_menuItems;
};

} // namespace Gui::Gacha
