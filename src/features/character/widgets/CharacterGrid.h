#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Engine {
class Label;
}

namespace Gui {

class CharaFilterSortController;
class EndlessList;

// What a screen does with the player's characters in its list.
struct CharacterGridActions {
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using CharacterList = std::vector<UserCharacter>;

    CommonCharacterIconHandler::UnloadListAction AddUnloadList;
    std::function<void(const UserCharacter& character)> Tapped;
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon)> Mark; // its masks
    std::function<CharacterList(const CharacterList& characters)>
        Restrict;                  // who may stand here; missing: all
    std::function<void()> Changed; // the player has filtered or sorted
};

// The player's characters in rows of five, as the player filters and sorts them (the part CharacterGrid,
// beside a part CharaFilterSort, if the player is to have the choice).
//
//     m_characters->Initialize({.AddUnloadList = ..., .Tapped = ..., .Mark = ...}, m_panel); // once
//     m_characters->Show();    // those that the player has now, from the first on
//     m_characters->Refresh(); // what is marked has changed
class CharacterGrid : public Engine::Component {
    COMPONENT(CharacterGrid)
public:
    // The filter's and the sort's window open in the panel's place.
    void Initialize(CharacterGridActions actions, Engine::Ref<Engine::SceneObject> panel);
    void Show();      // with the panel in front
    void ShowPanel(); // in place of the filter's or the sort's window
    void Refresh();
    const CharacterGridActions::CharacterList& Characters() const { return m_characters; } // in their order

private:
    void List();
    void ShowTile(CommonCharacterIconHandler& tile, const CharacterGridActions::UserCharacter& character);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<CharaFilterSortController> m_filterSort;
    Engine::Ref<Engine::SceneObject> m_empty;
    Engine::Ref<Engine::Label> m_amount; // how many are shown, and how many the player can have
    CharacterGridActions m_actions;
    CharacterGridActions::CharacterList m_characters;
};

} // namespace Gui
