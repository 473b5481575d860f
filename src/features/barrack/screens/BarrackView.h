#pragma once

#include "features/barrack/screens/BarrackContext.h"
#include "features/deck/widgets/DeckSettingOptions.h"

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Gui {
class CommonHeaderCanvasView;
}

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
class GrowthPages;

// The hub of all pages for characters and their equipment. Each page sets the shared header when it opens,
// and opens other pages through here.
class BarrackView : public Core::BaseBehaviour {
    COMPONENT(BarrackView)
public:
    using UserCharacter = BarrackContext::UserCharacter;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void InitializeFromService(bool hasPage); // hasPage: opens without the menu
    void OnEnabled() override;
    void OnDisabled() override;

    CommonHeaderCanvasView& Header() const { return *commonHeaderView; }

    // The menu and its lists. A list returns to the menu or, if that was never open, to the previous screen.
    void OpenBarrackTop();
    void OpenCharacterListView(Core::BattleActionType only = Core::BattleActionType::None);
    void OpenCharacterListView(Callback closed, Core::BattleActionType only);
    void OpenSellCharacterView(Callback closed);
    void OpenEquipmentList(const UserEquipment& selected = {});

    // A character's pages.
    using Returned = BarrackContext::Returned;
    void OpenCharcterDetailView(const UserCharacter& character, Returned returned);
    void OpenEquipmentOf(const UserCharacter& character, Returned returned, bool isStepByStep = true);
    void OpenArtsView(const UserCharacter& character);

    // Pages for making characters stronger.
    void OpenLevelupListView();
    void OpenEvolutionListView();
    void OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned);
    void OpenCharcterEvolutionView(const UserCharacter& character, Returned returned);
    void OpenUseItemView(const UserCharacter& character, Returned returned);
    void OpenEquipSkillView(const UserCharacter& character, int32_t position, Returned returned);

    void OpenDecks(Callback closed); // the player's quest decks
    void OpenDeckFormation(const DeckSettingOptions& options);

private:
    void Leave();

    bool m_hasTop = false;
    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<BarrackTopView> barrackTopView;
    Engine::Ref<BarrackCharacterListView> barrackCharacterListView;
    Engine::Ref<BarrackCharacterDetailView> barrackCharacterDetailView;
    Engine::Ref<BarrackSellView> barrackSellView;
    Engine::Ref<BarrackQualityEffectPopup> barrackQualityEffectPopup;
    Engine::Ref<BarrackEquipmentListView> equipmentListView;
    Engine::Ref<BarrackEquipmentView> barrackEquipmentView;
    Engine::Ref<GrowthPages> growthPages;
    Engine::Ref<BarrackDeckFormationView> deckFormationView;
    Engine::Ref<BarrackDeckSettingView> deckSettingView, multiDeckSettingView, bossEventMultiDeckSettingView;
};

} // namespace Gui::Barrack
