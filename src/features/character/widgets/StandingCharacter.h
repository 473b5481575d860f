#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class FigureAsset;
class OpacityGroup;
} // namespace Engine

namespace Gui {

// Somebody who stands about on a screen. It brings life into the figure on its own object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    // 0 for nobody. Shown: he stands there.
    void Show(int32_t characterAssetName, const UnloadListAction& addUnloadList, Callback shown = {});
    // The same, but he fades in, with all that is in his group. Who stands there already stays as he is.
    void Appear(int32_t characterAssetName, const UnloadListAction& addUnloadList);
    void ShowLeader(const UnloadListAction& addUnloadList, Callback shown = {}); // the player's own
    void Do(const std::string& motion);                                          // from now on

private:
    void SetIsLarge(bool isLarge); // larger than life: drawn smaller, on a larger shadow

    std::string m_motion = "idle";             // what it does all the time
    Engine::Ref<Engine::SceneObject> m_shadow; // there only with him
    Engine::Ref<Engine::OpacityGroup> m_group;
    int32_t m_assetName = 0; // who stands there or is awaited
    bool m_isLarge = false;
    AssetPlace<Engine::FigureAsset> m_figure{*this};
};

} // namespace Gui
