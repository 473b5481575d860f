#pragma once

#include "features/equipment/smith/RecipeView.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Engine {
class Button;
}
namespace Gui {
class MaterialIcon;
}

namespace Gui::Blacksmith {

class BlacksmithDevelopFinishedItem;
class BlacksmithDevelopRecipeItem;
class BlacksmithDevelopingItem;
class BlacksmithEquipmentDevelopView;

// A row of the crafting list, with separate layouts for a recipe, a piece in progress and a finished one.
class BlacksmithEquipmentDevelopItemHandler : public ScrollItemHandler {
    COMPONENT(BlacksmithEquipmentDevelopItemHandler)
public:
    using Entry = RecipeView::Entry;

    void Show(BlacksmithEquipmentDevelopView& page, const Entry& entry);
    void CheckRecipeStatus(); // a piece may have been finished meanwhile

    BlacksmithEquipmentDevelopView& Page() const { return *m_page; }

private:
    Engine::Ref<BlacksmithEquipmentDevelopView> m_page;
    Engine::Ref<BlacksmithDevelopRecipeItem> m_recipeItemHandler;
    Engine::Ref<BlacksmithDevelopingItem> m_recipeDevelopHandler;
    Engine::Ref<BlacksmithDevelopFinishedItem> m_developFinishedHandler;
    Engine::Ref<Engine::Image> m_backgroundImage;
    Entry m_userEquipmentRecipeModel;
};

// A recipe and its materials. Tapping it selects it.
class BlacksmithDevelopRecipeItem : public RecipeView {
    COMPONENT(BlacksmithDevelopRecipeItem)
public:
    void SetItemData(const Entry& entry, BlacksmithEquipmentDevelopItemHandler& row);

private:
    Engine::Ref<Engine::Button> m_itemTapEvent;
    Engine::Ref<Engine::Label> m_makeupTime;
    std::vector<Engine::Ref<MaterialIcon>> m_materialHandler;
};

// A piece in progress, with a countdown until it is finished.
class BlacksmithDevelopingItem : public RecipeView {
    COMPONENT(BlacksmithDevelopingItem)
public:
    void SetItemData(const Entry& entry, BlacksmithEquipmentDevelopItemHandler& row);

private:
    void CountDownReaminderTime();

    Engine::Ref<Engine::Label> m_makeupTime;
    Engine::Ref<Engine::Button> m_finishNowButton;
    Engine::Ref<BlacksmithEquipmentDevelopItemHandler> m_itemHandler;
    Entry m_userEquipmentRecipeModel;
};

class BlacksmithDevelopFinishedItem : public RecipeView {
    COMPONENT(BlacksmithDevelopFinishedItem)
public:
    void SetItemData(const Entry& entry, BlacksmithEquipmentDevelopItemHandler& row);

private:
    Engine::Ref<Engine::Button> m_collectItemButton;
};

} // namespace Gui::Blacksmith
