#pragma once

#include "engine/Ptr.h"
#include "engine/Ref.h"

#include <functional>
#include <string>
#include <vector>

namespace CoreManager::Town {
struct TownCollectResultModel;
struct UserFacilityModel;
struct UserTownUnitModel;
} // namespace CoreManager::Town

namespace Gui::Town {

struct MapCollectionViewModel;
class TownMap;
class TownWindows;

// What the town's map asks of the screen that shows it: the main view, which stands above the map in the
// tree. The home screen shows the player's own town. A friend's town is only looked at, so its screen leaves
// out all that follows a collection or a proposal.
class TownScreen {
public:
    using Callback = std::function<void()>;
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    virtual ~TownScreen() = default;

    virtual bool IsFriendTown() const { return false; }
    // Whether what the people have for the player can be taken. As long as it can't, no bubble pops up.
    virtual bool HasOffers() const { return !IsFriendTown(); }
    virtual std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> GetTownUnits() const = 0;
    virtual Engine::Ref<TownMap> GetTownMap() const = 0;
    virtual Engine::Ref<TownWindows> GetTownWindows() const = 0;
    void SetAllTapEvent(bool isActive); // touches of the widgets and of the map

    // A collection is on its way: the facilities as they are now, copied, to compare them later.
    virtual void SetBefreFacility() {}
    // It has come: shows what the town has gained, and gives the touches back at the end.
    virtual void AddPeople(const CoreManager::Town::TownCollectResultModel&, const MapCollectionViewModel&) {}

    // Shown step by step. Touches stay off: whoever asked gives them back when it is over.
    virtual void BuildFacility(const Facility&, Callback) {}
    virtual void GrowFacility(const Facility& /*after*/, const Facility& /*before*/, Callback) {}
    virtual void TownMapLevelUp(Callback) {}
};

} // namespace Gui::Town
