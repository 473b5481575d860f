#pragma once

#include "features/town/records/UserTownUnitModel.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/TownScreen.h"

namespace Gui::Town {

class MapCharacterController;

// The people who walk about in the town.
class MapCharacterManager : public Core::BaseBehaviour {
    COMPONENT(MapCharacterManager)
public:
    using Unit = Engine::Ptr<CoreManager::Town::UserTownUnitModel>;

    // Comes between a tapped bubble and what it does, which is up to the interrupter. The tutorial explains
    // them here.
    using Interrupter = std::function<void(CoreManager::Town::TownUnitActionType offer, Callback goOn)>;
    Interrupter ButtonInterrupt;

    // Those of the screen's town, anew. They come a few at a time.
    const std::vector<Unit>& SetMapCharacters(Engine::Ref<GridManager> gridManager);
    bool IsCharacterLoadComplete() const;
    void ReloadCharacterAction(Engine::Ref<GridManager> gridManager); // the land has changed under their feet

    void ShowOffersAgain() const; // whose bubbles were tapped for nothing
    // Nobody proposes a building that can't grow any more.
    void CheckAndCloseHud(const CoreManager::Town::UserFacilityModel& facility) const;
    Engine::Ref<Engine::SceneObject> GetTransforomFromCd(const std::string& characterCd) const;
    // Those who stand on one height share an order: the later one is in front.
    int32_t GetSortingOrder(int32_t baseSortingOrder, int32_t index) const;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    static constexpr size_t PARALLEL_LOAD_COUNT = 5;
    static constexpr size_t MaxPickupTownUnit = 30;

    Engine::Routine LoadCharacters();

    std::vector<Engine::Ref<MapCharacterController>> m_characterList;
    std::vector<Unit> m_pickupTownUnits;
    Engine::Ref<GridManager> m_gridManager;
    Engine::RoutineHandle m_loading;
};

} // namespace Gui::Town
