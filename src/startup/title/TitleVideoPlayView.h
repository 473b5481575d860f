#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class OpacityGroup;
class VideoPlayer;
} // namespace Engine

namespace Gui {

// Plays a video before the title, if the background has one. A tap shows or hides the skip button.
class TitleVideoPlayView : public Core::BaseBehaviour {
    COMPONENT(TitleVideoPlayView)
public:
    void OnStart() override;

    // Calls back once: after the video has faded out, or immediately if there is none.
    void Play(const Callback& endCallback);

private:
    void PlayVideo();
    void OnClickMask();
    void Stop();

    std::string m_loadVideoPath; // in the program's own resources
    Engine::Ref<Engine::VideoPlayer> m_videoPlayer;
    Engine::Ref<Engine::OpacityGroup> m_canvasGroup;
    Engine::Ref<Engine::OpacityGroup> m_rawImage; // contains the video's picture
    Engine::Ref<Engine::Button> m_maskButton, m_closeButton;
    Callback m_endCallback;
};

} // namespace Gui
