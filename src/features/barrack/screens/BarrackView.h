#pragma once

#include "features/deck/screens/DeckSettingOrder.h"
#include "framework/BaseBehaviour.h"

#include <string>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Gui {
class CommonHeaderCanvasView;
}

namespace Gui::Barrack {

class BarrackDeckFormationView;
class BarrackDeckSettingView;
class BarrackEquipmentListView;
class BarrackEquipmentView;
class GrowthPages;

// The hub of all pages that show characters and their equipment. Each page has its header, and leads to
// others through here.
class BarrackView : public Core::BaseBehaviour {
    COMPONENT(BarrackView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void InitializeFromService(bool hasPage); // somebody opens a page past the first one

    // Without a way back of its own, the button leads back to where the player came from.
    void SetHeaderInfo(const std::string& title, Callback back = {});
    void AddBackToHomeEvent(Callback action); // instead of the menu bar, until the next header

    void OpenEquipmentList(const UserEquipment& selected = {});
    void OpenCharacterEquipment(MoveScenePoint from, const UserCharacter& character);

    // Characters grow.
    using Returned = std::function<void(const UserCharacter& character)>; // as it is by then
    void OpenLevelupListView();
    void OpenEvolutionListView();
    void OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned);
    void OpenCharcterEvolutionView(const UserCharacter& character, Returned returned);

    void OpenDecks(Callback closed); // the player's quest decks
    void OpenDeckFormation(const DeckSettingOrder& order);
    void ReturnToDeckFormation(const UserCharacter& character); // from whatever was opened there
    void ReturnToDecks(const UserCharacter& character);         // the same

private:
    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<BarrackEquipmentListView> equipmentListView;
    Engine::Ref<BarrackEquipmentView> barrackEquipmentView;
    Engine::Ref<GrowthPages> growthPages;
    Engine::Ref<BarrackDeckFormationView> deckFormationView;
    Engine::Ref<BarrackDeckSettingView> deckSettingView, multiDeckSettingView, bossEventMultiDeckSettingView;
    Engine::Ref<BarrackDeckSettingView> m_deckSetting; // the one of them that was opened last
};

} // namespace Gui::Barrack
