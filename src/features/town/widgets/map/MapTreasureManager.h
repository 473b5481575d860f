#pragma once

#include "features/town/widgets/map/GridManager.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class SpriteRenderer;
}

namespace Gui::Town {

// A chest on a road of the town. It opens when tapped, and disappears.
class TreasureHandler : public Core::BaseBehaviour {
    COMPONENT(TreasureHandler)
public:
    void InitTreasure(const GridHandler& grid); // it pops up there
    void SelectUnit();                          // on a tap
    // Shows a picture from the bundle of the same name instead of the usual one. Has no caller yet.
    void LoadTreasureSprite(const std::string& townTreasureAssetName);

private:
    Engine::Ref<Engine::SpriteRenderer> m_spriteRendrer;
    AssetSlot<Engine::Picture> m_picture{*this};
    bool m_canOpenTreasure = false; // true once it has appeared, until it is opened
};

// The chests of the player's town. Not in use yet: no event places any, and the server has no treasures, so
// opening a chest only shows a placeholder.
class MapTreasureManager : public Core::BaseBehaviour {
    COMPONENT(MapTreasureManager)
public:
    void LoadMapTreasures(); // places new chests on different road cells
    void ClearTreasure();
    void RequestGetTreasure(); // when a chest is opened

private:
    static constexpr int32_t m_mapTreasureMaxCount = 3;
};

} // namespace Gui::Town
