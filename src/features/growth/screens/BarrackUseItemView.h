#pragma once

#include "engine/Ptr.h"
#include "features/growth/widgets/MaterialPicker.h"
#include "ui/SlidingPage.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Item {
struct UserItemModel;
}
namespace Engine {
class Particles;
}
namespace Gui {
class CharacterGains;
class CommonCharacterIconHandler;
} // namespace Gui

namespace Gui::Barrack {

// Uses items on a character: presents that raise its loyalty, and emblems that may succeed in breaking its
// limits. Details of the selected item slide in beside the list.
class BarrackUseItemView : public SlidingPage {
    COMPONENT(BarrackUseItemView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>;

    // `changeCharacter` runs when the player wants to choose another one, after the page is hidden.
    void OpenUseItemView(const UserCharacter& character, Returned returned, Returned changeCharacter);

    void OnCreated() override;

private:
    using UserItem = Engine::Ptr<CoreManager::Item::UserItemModel>;

    void SetCharacter(const UserCharacter& character);
    std::vector<UserItem> GetDedicatedItems() const;
    std::vector<MaterialPicker::Material> GetMaterials();
    MaterialPicker::Material ToMaterial(const UserItem& item);
    void Confirm(const UserItem& item, int32_t amount);
    void NotifyUseItem(const UserItem& item, int32_t amount);
    void UseItemFinished(bool isLoyalty, int32_t limitBreaksBefore);

    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
    Engine::Ref<Engine::Label> m_nickname, m_name, m_Limitup, m_loyalty;
    Engine::Ref<MaterialPicker> m_items;
    Engine::Ref<Engine::Button> m_changeCharacterButton;
    Engine::Ref<Engine::Particles> m_loyaltyEffect;
    Engine::Ref<CharacterGains> m_gains;

    UserCharacter m_selectedUserCharacter;
    Returned m_returned, m_changeCharacter;
};

} // namespace Gui::Barrack
