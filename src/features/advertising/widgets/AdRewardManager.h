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

// Plays rewarded videos, one at a time, while the game stands still and is silent. No advertiser serves this
// machine, so it shows what the game has to say about itself, for as long.
class AdRewardManager : public Core::SimpleSingleTone<AdRewardManager> {
    COMPONENT(AdRewardManager)
public:
    static constexpr int32_t Watched = 0, Canceled = 6; // any other status is a failure

    using StatusCallback = std::function<void(int32_t status)>;
    void LoadAndShow(StatusCallback callback);
    void Stop(); // at once, and nobody is called

private:
    Engine::Routine Play();
    void CallCompleteAction(int32_t status);

    Engine::Ref<Engine::SceneObject> m_screen;
    Engine::Ref<Engine::Image> m_image;
    Engine::Ref<Engine::Label> m_words, m_rest;
    Engine::Ref<Engine::Button> m_close;
    std::vector<std::string> m_pictures; // a second each, fetched when its turn comes,
    std::vector<std::string> m_lines;    // and what stands before it

    StatusCallback m_completeAction;
    Engine::RoutineHandle m_video;
    bool m_isMuteSound = false; // the player had muted the game before
};

} // namespace Gui
