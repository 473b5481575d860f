#pragma once

#include "framework/EventSystemUtils.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// A boss appears, as large as the screen, until it has been seen or the player touches it (the part
// raid/BossAppears).
//
//     effect->OpenRaidEffect(
//         boss.BossId, [](auto then) { LoadingViewManager::Instance()->CloseLoadingWindow(then); },
//         [] { ... });
class RaidEffectHelper : public Core::BaseBehaviour {
    COMPONENT(RaidEffectHelper)
public:
    // The loading window closes once the picture is there. A boss without one keeps nobody waiting.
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
    AssetPlace<Engine::Picture> m_picture{*this};
};

// Beside the animator that moves the boss: the end of its movement closes the effect.
class RaidEffectAnimationHandler : public Engine::Component {
    COMPONENT(RaidEffectAnimationHandler)
public:
    void FinishRaidAppearMotion();
};

} // namespace Gui
