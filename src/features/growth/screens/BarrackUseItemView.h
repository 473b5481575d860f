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
namespace Gui {
class CharacterGains;
}

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

// Presents that make a character more loyal, and emblems that break its limits, if they succeed.
class BarrackUseItemView : public SlidingPage {
    COMPONENT(BarrackUseItemView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Returned = std::function<void(const UserCharacter& character)>;

    void OpenUseItemView(const UserCharacter& character, Returned returned);

private:
    using UserItem = Engine::Ptr<CoreManager::Item::UserItemModel>;

    void SetCharacter(const UserCharacter& character);
    std::vector<UserItem> GetDedicatedItems() const;
    MaterialPicker::Material ToMaterial(const UserItem& item);
    void Confirm(const UserItem& item, int32_t amount);
    void NotifyUseItem(const UserItem& item, int32_t amount);
    void UseItemFinished(bool isLoyalty, int32_t limitBreaksBefore);

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<Engine::Label> m_Limitup, m_loyalty;
    Engine::Ref<MaterialPicker> m_items;
    Engine::Ref<CharacterGains> m_gains;

    UserCharacter m_selectedUserCharacter;
    Returned m_returned;
};

} // namespace Gui::Barrack
