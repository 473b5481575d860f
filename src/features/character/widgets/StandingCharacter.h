#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class FigureAsset;
}

namespace Gui {

// Somebody who stands about on a screen. It brings life into the figure on its own object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void Show(int32_t characterAssetName, const UnloadListAction& addUnloadList); // 0 for nobody
    void ShowLeader(const UnloadListAction& addUnloadList);                       // the player's own
    void Do(const std::string& motion);                                           // from now on

private:
    std::string m_motion = "idle"; // what it does all the time
    AssetPlace<Engine::FigureAsset> m_figure{*this};
};

} // namespace Gui
