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

// A screen's callbacks for its character list.
struct CharacterGridActions {
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using CharacterList = std::vector<UserCharacter>;

    CommonCharacterIconHandler::UnloadListAction AddUnloadList;
    std::function<void(const UserCharacter& character)> Tapped;
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon)> Mark; // sets masks
    std::function<CharacterList(const CharacterList& characters)>
        Restrict;                  // filters and orders the list; unset: shows all
    std::function<void()> Changed; // after filtering or sorting
};

// The player's characters in rows of five (the part CharacterGrid). Add a part CharaFilterSort to let the
// player filter and sort them.
//
//     m_characters->Initialize({.AddUnloadList = ..., .Tapped = ..., .Mark = ...}, m_panel); // once
//     m_characters->Show();    // lists the player's current characters from the top
//     m_characters->Refresh(); // after marks have changed
class CharacterGrid : public Engine::Component {
    COMPONENT(CharacterGrid)
public:
    // The filter and sort windows open in place of the panel.
    void Initialize(CharacterGridActions actions, Engine::Ref<Engine::SceneObject> panel);
    void Show();      // also shows the panel
    void ShowPanel(); // closes the filter or sort window
    void Refresh();
    const CharacterGridActions::CharacterList& Characters() const { return m_characters; } // as shown

private:
    void List();
    void ShowTile(CommonCharacterIconHandler& tile, const CharacterGridActions::UserCharacter& character);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<CharaFilterSortController> m_filterSort;
    Engine::Ref<Engine::SceneObject> m_empty;
    Engine::Ref<Engine::Label> m_amount; // how many are shown, and how many the player can own
    CharacterGridActions m_actions;
    CharacterGridActions::CharacterList m_characters;
};

} // namespace Gui
