#pragma once

#include "engine/Ptr.h"
#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui::Barrack {

class CharacterPreview;

// A character's card (the part barrack/Card). Each awakening may add another picture; the player's choice is
// saved on this device.
class BarrackCharacterImageHandler : public Core::BaseBehaviour {
    COMPONENT(BarrackCharacterImageHandler)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void OnCreated() override;
    // Without `addUnloadList`, the pictures are unloaded together with the barrack.
    void SetCharacterInfo(const UserCharacter& character, const UnloadListAction& addUnloadList = {});

private:
    int32_t GetNextCardIndex(int32_t by) const; // the current one if there is no other
    void ChangeCard(int32_t by);
    void SetCharacterCardImage();

    Engine::Ref<Engine::Image> m_characterImage, m_attribute;
    Engine::Ref<Engine::OpacityGroup> m_characterInfoCG;
    Engine::Ref<Engine::Label> m_position, m_characterName, m_characterLevel;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages, m_characterRanks; // rarity, EX skill level
    Engine::Ref<Engine::Button> m_switchLeft, m_switchRight, m_cardButton;
    Engine::Ref<CharacterPreview> m_cardPreview; // may be null

    UserCharacter m_userCharacterModel;
    UnloadListAction m_addUnloadList;
    int32_t m_currentCardIndex = 0;
    std::string m_shownCard; // its bundle is unloaded once another card is shown
    AssetSlot<Engine::Picture> m_card{*this};
};

} // namespace Gui::Barrack
