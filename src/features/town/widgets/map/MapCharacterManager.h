#pragma once

#include "features/town/records/UserTownUnitModel.h"
#include "features/town/widgets/map/GridManager.h"
#include "features/town/widgets/map/TownScreen.h"

namespace Gui::Town {

class MapCharacterController;

// The characters that walk around the town.
class MapCharacterManager : public Core::BaseBehaviour {
    COMPONENT(MapCharacterManager)
public:
    using Unit = Engine::Ptr<CoreManager::Town::UserTownUnitModel>;

    // If set, this is called when a bubble is tapped, and the bubble's own action only runs if it calls
    // `goOn`. The tutorial uses this to explain the bubbles.
    using Interrupter = std::function<void(CoreManager::Town::TownUnitActionType offer, Callback goOn)>;
    Interrupter ButtonInterrupt;

    // Replaces the characters with those of the screen's town, which appear a few at a time.
    const std::vector<Unit>& SetMapCharacters(Engine::Ref<GridManager> gridManager);
    bool IsCharacterLoadComplete() const;
    void ReloadCharacterAction(Engine::Ref<GridManager> gridManager); // after the map has been replaced

    void ShowOffersAgain() const; // reopens bubbles after a failed request
    // If the building has reached its top level, closes the bubbles that propose it.
    void CheckAndCloseHud(const CoreManager::Town::UserFacilityModel& facility) const;
    Engine::Ref<Engine::SceneObject> GetTransforomFromCd(const std::string& characterCd) const;
    // Characters at the same height have the same base order: the one with the lower index is in front.
    int32_t GetSortingOrder(int32_t baseSortingOrder, int32_t index) const;

    void OnEnabled() override;
    void OnDisabled() override { RemoveCharacters(); }

private:
    static constexpr size_t PARALLEL_LOAD_COUNT = 5;
    static constexpr size_t MaxPickupTownUnit = 30;

    Engine::Routine LoadCharacters();
    void RemoveCharacters();

    std::vector<Engine::Ref<MapCharacterController>> m_characterList;
    std::vector<Unit> m_pickupTownUnits;
    Engine::Ref<GridManager> m_gridManager;
    Engine::RoutineHandle m_loading;
};

} // namespace Gui::Town
