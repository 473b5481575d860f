#pragma once

#include "features/character/CharacterManager.h"
#include "ui/SlidingPage.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Engine {
class Button;
class Label;
class ScrollView;
} // namespace Engine

namespace Gui {

class CharaFilterSortController;
class CommonCharacterIconHandler;
class InfiniteScroll;
class ItemControllerLimited;
class LoadInformationCharacterInfoView;
class LoadInformationView;

// Where the player chooses the leader: all characters in lines of five, and beside them what the chosen one
// is worth.
class LoadInformationCharacterListView : public SlidingPage {
    COMPONENT(LoadInformationCharacterListView)
public:
    static constexpr int32_t CurrentPerLine = 5;
    using Character = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OpenCharacterListView(); // the present leader is chosen first
    void CloseCharacterListView();

    // For the lines: missing past the last character.
    Character GetCharacter(int32_t line, int32_t place) const;
    // Two copies of one character count as the same choice.
    bool IsSelectedItem(const Character& character) const;
    void SelectCharacter(const Character& character);

private:
    void LoadFilterSort();
    void RefreshList(); // the filter or the order has changed
    void SetCharacterList();
    static Engine::Routine InitScrollItem(Engine::Ref<LoadInformationCharacterListView> self);
    void PreviewCharacterInfo();
    void OnClickChangeLeader();
    void ChangeLeaderFinished();

    Engine::Ref<LoadInformationView> m_profile;
    Engine::Ref<InfiniteScroll> m_InfiniteScroll;
    Engine::Ref<ItemControllerLimited> m_ItemControllerLimited;
    Engine::Ref<Engine::ScrollView> m_scrollrect;
    Engine::Ref<Engine::Label> m_characterAmount;
    Engine::Ref<LoadInformationCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::SceneObject> m_noSelectCharacterMessage;
    Engine::Ref<Engine::Button> m_changeLeaderButton;
    Engine::Ref<CharaFilterSortController> m_charaFilterSortController;
    bool m_isFilterSortReady = false; // its choices stay while the profile is open
    CoreManager::Character::CharacterManager::CharacterList m_userCharacters;
    Character selectedCharacterData;
};

// A line of the list. Its icons are its children.
class LoadInformationCharacterLineHandler : public ScrollItemHandler {
    COMPONENT(LoadInformationCharacterLineHandler)
public:
    void UpdateItemData(int32_t index) override;
    void ShowSelection(); // another character has been chosen

private:
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_characterItems;
    int32_t m_line = 0;
};

} // namespace Gui
