#pragma once

#include "features/deck/DeckModel.h"
#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

class BarrackDeckFormationCharacterView;
class CommonCharacterIconHandler;

// Shows a deck of five: its members, its power, and the class for that power.
class PvpBaseDeckView : public Core::BaseBehaviour {
    COMPONENT(PvpBaseDeckView)
public:
    using DeckModel = CoreManager::Deck::DeckModel;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    void SetOpenDetailCallback(std::function<void(const UserCharacter& character)> callback);
    void SetDeckParams(const DeckModel& deck, const std::string& deckName,
                       const UnloadListAction& addUnloadList);
    void SetAllEmptyDeckParams(const std::string& deckName);

    // Adds marks to the deck's members.
    using Marker = std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon)>;
    void MarkMembers(const Marker& mark) const;

private:
    Engine::Ref<Engine::Label> m_deckName, m_totalFightPower;
    Engine::Ref<Engine::Image> m_deckClass;
    std::vector<Engine::Ref<BarrackDeckFormationCharacterView>> m_deckItemHandlers;
    std::vector<UserCharacter> m_members; // by position
};

} // namespace Gui
