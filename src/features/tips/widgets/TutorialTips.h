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
class SwipeGesture;
} // namespace Gui

namespace Gui::Tutorial {

// Explains a feature on several pages. Each is a picture in a bundle of the same name.
class TutorialTips : public Core::BaseBehaviour {
    COMPONENT(TutorialTips)
public:
    static std::vector<std::string> GetSpriteArray(std::string_view spriteNames); // "a,b,c"

    // With isNeedAllCheck, the window can't be closed until every page was shown. The callback runs once the
    // window has closed.
    void Open(const std::vector<std::string>& tipsImageNames, bool isNeedAllCheck, Callback callback);
    void Close();
    void CloseForce(); // immediately, without running the callback

    void OnCreated() override;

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
    Engine::Ref<SwipeGesture> m_swipe;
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
