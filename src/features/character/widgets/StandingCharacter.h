#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class FigureAsset;
class OpacityGroup;
} // namespace Engine

namespace Gui {

// A character that stands on a screen. It drives the Figure component on the same object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    // 0 shows nobody. `shown` runs once the figure is there.
    void Show(int32_t characterAssetName, const UnloadListAction& addUnloadList, Callback shown = {});
    // The same, but fades in the figure and its whole group, unless the character is already there.
    void Appear(int32_t characterAssetName, const UnloadListAction& addUnloadList);
    void ShowLeader(const UnloadListAction& addUnloadList, Callback shown = {}); // the player's leader
    void PlayMotion(const std::string& motion);                                  // loops this motion

private:
    void SetIsLarge(bool isLarge); // oversized figures are drawn smaller, on a larger shadow

    std::string m_motion = "idle";             // looped
    Engine::Ref<Engine::SceneObject> m_shadow; // shown only with the figure
    Engine::Ref<Engine::OpacityGroup> m_group;
    int32_t m_assetName = 0; // the character shown or loading
    bool m_isLarge = false;
    AssetSlot<Engine::FigureAsset> m_figure{*this};
};

} // namespace Gui
