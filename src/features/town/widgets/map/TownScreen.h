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

// The interface between the town's map and the screen that shows it. The screen's main view implements it,
// and is an ancestor of the map. The home screen shows the player's own town. Nothing can be collected or
// proposed in a friend's town, so its screen leaves out the functions for that.
class TownScreen {
public:
    using Callback = std::function<void()>;
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    virtual ~TownScreen() = default;

    virtual bool IsFriendTown() const { return false; }
    // Whether the player can collect what the characters offer. If not, no bubbles appear.
    virtual bool HasOffers() const { return !IsFriendTown(); }
    virtual std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> GetTownUnits() const = 0;
    virtual Engine::Ref<TownMap> GetTownMap() const = 0;
    virtual Engine::Ref<TownWindows> GetTownWindows() const = 0;
    void SetAllTapEvent(bool isActive); // input on the widgets and the map

    // Called before a collection, to copy the facilities for a later comparison.
    virtual void SetBefreFacility() {}
    // Called after a collection. Shows what the town has gained, then enables input again.
    virtual void AddPeople(const CoreManager::Town::TownCollectResultModel&, const MapCollectionViewModel&) {}

    // Show the change step by step. Input stays disabled; the caller enables it again in the callback.
    virtual void BuildFacility(const Facility&, Callback) {}
    virtual void GrowFacility(const Facility& /*after*/, const Facility& /*before*/, Callback) {}
    virtual void TownMapLevelUp(Callback) {}
};

} // namespace Gui::Town
