#pragma once

#include "features/character/CharacterManager.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
}

namespace Gui {

class CharacterGrid;
class LoadInformationCharacterInfoView;
class LoadInformationView;

// Lets the player choose the leader: all characters, five to a row, beside the selected one's values.
class LoadInformationCharacterListView : public SlidingPage {
    COMPONENT(LoadInformationCharacterListView)
public:
    using Character = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OpenCharacterListView(); // the current leader is selected at first
    void CloseCharacterListView();

    void OnCreated() override;

private:
    // Two copies of one character count as the same choice.
    bool IsSelectedItem(const Character& character) const;
    void SelectCharacter(const Character& character);
    void PreviewCharacterInfo();
    void OnClickChangeLeader();
    void ChangeLeaderFinished();

    Engine::Ref<LoadInformationView> m_profile;
    Engine::Ref<CharacterGrid> m_characters;
    Engine::Ref<LoadInformationCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::SceneObject> m_noSelectCharacterMessage;
    Engine::Ref<Engine::Button> m_changeLeaderButton;
    Character selectedCharacterData;
};

} // namespace Gui
