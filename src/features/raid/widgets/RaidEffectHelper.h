#pragma once

#include "framework/EventSystemUtils.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// A full-screen animation of a boss appearing. A tap ends it early (the part raid/BossAppears).
//
//     effect->OpenRaidEffect(
//         boss.BossId, [](auto then) { LoadingViewManager::Instance()->CloseLoadingWindow(then); },
//         [] { ... });
class RaidEffectHelper : public Core::BaseBehaviour {
    COMPONENT(RaidEffectHelper)
public:
    // Calls closeLoading once the boss's picture has loaded, has failed to load, or takes too long.
    void OpenRaidEffect(int32_t bossMasterId, std::function<void(Callback then)> closeLoading,
                        Callback callback);
    void CloseRaidEffect();

private:
    void LoadBossImage(int32_t bossMasterId);
    void Show();

    Engine::Ref<Engine::Image> m_raidbossImage;
    Engine::Ref<Engine::Button> m_screenTapEvent;
    std::function<void(Callback then)> m_closeLoading;
    Callback m_callback;
    InputLock m_input;
    AssetSlot<Engine::Picture> m_picture{*this};
};

// Belongs on the object with the boss's animator. Closes the effect when the animation ends.
class RaidEffectAnimationHandler : public Engine::Component {
    COMPONENT(RaidEffectAnimationHandler)
public:
    void FinishRaidAppearMotion();
};

} // namespace Gui
