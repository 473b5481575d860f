#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "records/CharacterTypes.h"
#include "scenes/MoveScenePoint.h"

#include <string>

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Gui {
class CommonHeaderCanvasView;
struct DeckSettingOrder;
} // namespace Gui

namespace Gui::Barrack {

class BarrackCharacterDetailView;
class BarrackCharacterListView;
class BarrackDeckFormationView;
class BarrackDeckSettingView;
class BarrackEquipmentListView;
class BarrackEquipmentView;
class BarrackQualityEffectPopup;
class BarrackSellView;
class BarrackTopView;

// The hub of all pages that show characters and their equipment. Each page has its header, and leads to
// others through here; whoever opens one says where the way back leads.
class BarrackView : public Core::BaseBehaviour {
    COMPONENT(BarrackView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using Returned = std::function<void(const UserCharacter& character)>; // as it is by then

    void OnCreated() override;
    void InitializeFromService(bool isTopOpened);

    // Without a way back of its own, the button leads back to where the player came from.
    void SetHeaderInfo(const std::string& title, Callback back = {});
    void AddBackToHomeEvent(Callback action); // instead of the menu bar, until the next header

    void OpenBarrackTop(); // the menu

    // The way back leads to the menu, or, if it hasn't been open, to where the player came from.
    void OpenCharacterListView(Core::BattleActionType only = Core::BattleActionType::None);
    void OpenLevelupListView();
    void OpenEvolutionListView();
    void OpenDeckFormationView();
    void OpenSellCharacterView();
    void OpenEquipmentList(const UserEquipment& selected = {});

    // For other screens.
    void OpenDeckFormation(const DeckSettingOrder& order); // of one deck, of a boss event or of three rounds
    void OpenCharacterEquipment(MoveScenePoint from, const UserCharacter& character);

    // A character's pages.
    void OpenCharcterDetailView(const UserCharacter& character, Returned returned);
    void OpenCharacterEquipment(const UserCharacter& character, Returned returned);
    void OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned);
    void OpenCharcterEvolutionView(const UserCharacter& character, Returned returned);
    void OpenUseItemView(const UserCharacter& character, Returned returned);
    void OpenEquipSkillView(const UserCharacter& character, int32_t position, Returned returned);
    void OpenArtsView(const UserCharacter& character);

private:
    void Leave();

    bool m_hasTop = false;
    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<BarrackTopView> barrackTopView;
    Engine::Ref<BarrackCharacterListView> barrackCharacterListView;
    Engine::Ref<BarrackCharacterDetailView> barrackCharacterDetailView;
    Engine::Ref<BarrackSellView> barrackSellView;
    Engine::Ref<BarrackDeckFormationView> barrackDeckFormationView;
    Engine::Ref<BarrackDeckSettingView> barrackDeckSettingView, multiDeckSettingView,
        bossEventMultiDeckSettingView;
    Engine::Ref<BarrackEquipmentListView> equipmentListView;
    Engine::Ref<BarrackEquipmentView> barrackEquipmentView;
    Engine::Ref<BarrackQualityEffectPopup> barrackQualityEffectPopup;
};

} // namespace Gui::Barrack
