#pragma once

#include "framework/SimpleSingleTone.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {

// Plays rewarded videos, one at a time, while the game is paused and muted. No ad network serves this
// platform, so it shows pictures and lines about the game itself, for as long as a video would take.
class AdRewardManager : public Core::SimpleSingleTone<AdRewardManager> {
    COMPONENT(AdRewardManager)
public:
    static constexpr int32_t Watched = 0, Canceled = 6; // any other status is a failure

    using StatusCallback = std::function<void(int32_t status)>;
    void LoadAndShow(StatusCallback callback);
    void Stop(); // immediately, without calling back

private:
    Engine::Routine Play();
    void CallCompleteAction(int32_t status);

    Engine::Ref<Engine::SceneObject> m_screen;
    Engine::Ref<Engine::Image> m_image;
    Engine::Ref<Engine::Label> m_words, m_rest;
    Engine::Ref<Engine::Button> m_close;
    std::vector<std::string> m_pictures; // each shown for a second, and loaded only then
    std::vector<std::string> m_lines;    // the text in front of each picture

    StatusCallback m_completeAction;
    Engine::RoutineHandle m_video;
    bool m_isMuteSound = false; // whether the game was already muted before
};

} // namespace Gui
