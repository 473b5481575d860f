#pragma once

#include "features/town/widgets/map/GridManager.h"

namespace Engine {
class SpriteRenderer;
}

namespace Gui::Town {

// A chest on a road of the town. A tap opens it, and it goes.
class TreasureHandler : public Core::BaseBehaviour {
    COMPONENT(TreasureHandler)
public:
    void InitTreasure(const GridHandler& grid); // it pops up there
    void SelectUnit();                          // a tap

private:
    Engine::Ref<Engine::SpriteRenderer> m_spriteRendrer;
    bool m_canOpenTreasure = false; // once it stands, and only once
};

// The chests of the player's town. No event lays any out yet, and no call of the server fills them: what is
// found is a name without a thing.
class MapTreasureManager : public Core::BaseBehaviour {
    COMPONENT(MapTreasureManager)
public:
    void LoadMapTreasures(); // some anew, each on a road of its own
    void ClearTreasure();
    void RequestGetTreasure(); // somebody has opened one

private:
    static constexpr int32_t m_mapTreasureMaxCount = 3;
};

} // namespace Gui::Town
