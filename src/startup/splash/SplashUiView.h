#pragma once

#include "framework/GameBaseView.h"

#include <vector>

namespace Engine {
class OpacityGroup;
}

namespace Gui {

// Shows the logos, either one at a time or all together with staggered fades.
class SplashUiView : public Core::GameBaseView {
    COMPONENT(SplashUiView)
public:
    void Init() override;
    void InitUI();

private:
    static constexpr float FadeInCoutTimeInterval = 0.3f;
    static constexpr float LogoAppearDelay = 0.2f; // multiplied by the logo's index
    static constexpr float LogoViewWaitTime = 1.75f;

    void StartFullLogoView();
    Engine::Routine StartLogoView();
    Engine::Tween FadeLogo(size_t index, float alpha) const;
    void LogoViewFinished();

    bool m_IsFullLogView = true; // true: one logo at a time; false: all together
    Engine::Ref<Engine::SceneObject> m_logoParent;
    std::vector<Engine::Ref<Engine::OpacityGroup>> m_logoCanvasGroups;
    size_t m_logoPlayIndex = 0;
    Engine::Tween m_logoViewTweenSequence;
};

} // namespace Gui
