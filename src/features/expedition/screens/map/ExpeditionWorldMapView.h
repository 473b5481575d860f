#pragma once

#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <vector>

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui::Expedition {

class ExpeditionSearchPointHandler;

// The islands, with a point for each place to explore.
class ExpeditionWorldMapView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionWorldMapView)
public:
    void InitWorldMap(); // once per visit; the points pop up after the loading window has closed
    void UpdateExpeditionDataAndReopen();
    void UpdateCollectEndButtonStatus(); // enabled while there are rewards to collect

private:
    void LoadSearchPoints();
    void OpenSearchPoints();

    Engine::Ref<Engine::Image> m_WorldMapImage;
    Engine::Ref<Engine::SceneObject> m_SearchPointParent;
    Engine::Ref<Engine::Button> m_helpButton, m_collectEndExpeditionButton;
    std::vector<Engine::Ref<ExpeditionSearchPointHandler>> m_SearchPoints;
    AssetSlot<Engine::Picture> m_background{*this};
};

} // namespace Gui::Expedition
