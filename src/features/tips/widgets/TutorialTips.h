#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Button;
class Image;
class OpacityGroup;
} // namespace Engine

namespace Gui {
class ImageToggleViewHandler;
}

namespace Gui::Tutorial {

// Explains a feature with pictures to leaf through, each out of a bundle of its own name.
class TutorialTips : public Core::BaseBehaviour {
    COMPONENT(TutorialTips)
public:
    static std::vector<std::string> GetSpriteArray(std::string_view spriteNames); // "a,b,c"

    // Where all must be seen, the window can't be closed before the last page was shown. The callback comes
    // when it has gone.
    void Open(const std::vector<std::string>& tipsImageNames, bool isNeedAllCheck, Callback callback);
    void Close();
    void CloseForce(); // at once, and nobody is called

private:
    static constexpr float FADE_DURATION = 0.1f;

    void SetBanners();
    void ResetBanners();
    void UnloadPictures();
    void SetPoints();
    void ResetPoints();
    void Turn(size_t index);
    void Display();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::OpacityGroup> m_pageBannerPanel;
    Engine::Ref<Engine::Image> m_pageBannerTemplete;
    Engine::Ref<Engine::Button> m_leftArrowButton, m_rightArrowButton, m_closeButton;
    Engine::Ref<ImageToggleViewHandler> m_pageViewPointTemplete;
    std::vector<Engine::Ref<Engine::Image>> m_pageBanners;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_pageViewPoints;

    std::vector<std::string> m_names;
    std::vector<bool> m_isReadArray;
    size_t m_index = 0;
    bool m_isNeedAllCheck = false;
    Engine::Tween m_fade;
    Callback m_callback;
};

} // namespace Gui::Tutorial
