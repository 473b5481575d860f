#pragma once

#include "features/gacha/GachaManager.h"
#include "features/gacha/screens/UIGachaModels.h"
#include "framework/BaseBehaviour.h"

namespace Gui::Gacha {

class GachaMenuView;
class GachaPageView;

// The menu of gachas, and the page of the selected one.
class GachaTopView : public Core::BaseBehaviour {
    COMPONENT(GachaTopView)
public:
    using MenuItem = Engine::Ptr<UIGachaMenuItemModel>;
    using MenuItems = std::vector<MenuItem>;

    void Init(const CoreManager::Gacha::GachaManager::Gachas& gachas);
    bool IsInitComplete() const;

    // Selects an entry by the id of its gacha or ticket. Unknown ids are ignored.
    void SelectById(int32_t id);

    // Makes an entry for each gacha, or for each ticket of a ticket gacha.
    static MenuItems MakeEntries(const CoreManager::Gacha::GachaManager::Gachas& gachas);

private:
    Engine::Ref<GachaMenuView> gachaMenuView;
    Engine::Ref<GachaPageView> gachaPageView;
    MenuItems m_menuItems;
};

} // namespace Gui::Gacha
