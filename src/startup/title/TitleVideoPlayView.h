#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class OpacityGroup;
class VideoPlayer;
} // namespace Engine

namespace Gui {

// The film before the title, where a background brings one. A touch shows the button that skips it.
class TitleVideoPlayView : public Core::BaseBehaviour {
    COMPONENT(TitleVideoPlayView)
public:
    void OnStart() override;

    // Calls back once: when the film has gone, and at once when there is none.
    void Play(const Callback& endCallback);

private:
    void PlayVideo();
    void OnClickMask();
    void Stop();

    std::string m_loadVideoPath; // among the program's own resources
    Engine::Ref<Engine::VideoPlayer> m_videoPlayer;
    Engine::Ref<Engine::OpacityGroup> m_canvasGroup;
    Engine::Ref<Engine::OpacityGroup> m_rawImage; // around the film's picture
    Engine::Ref<Engine::Button> m_maskButton, m_closeButton;
    Callback m_endCallback;
};

} // namespace Gui
