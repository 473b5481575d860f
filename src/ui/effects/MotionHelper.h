#pragma once

#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"

#include <string>
#include <string_view>

namespace Engine {
struct AssetKind;
}

namespace Gui {

// Stands on a motion's own object and lets its timeline speak: with texts, with pictures that are fetched
// first, and with what happens meanwhile. Its nodes are called by their paths. One whose picture doesn't come
// plays without it.
//
//     MotionHelper::Play(*this, "home_new_facility_motion",
//                        [=](MotionHelper& motion) { motion.ShowPicture("Facility", asset, asset); },
//                        [this] { ... it is over, or has not come ... });
class MotionHelper : public Core::BaseBehaviour {
    COMPONENT(MotionHelper)
public:
    // Fetches the motion out of the bundle of its name, plays it over the whole screen and lets go of both.
    using Start = std::function<void(MotionHelper& motion)>;
    static void Play(BaseBehaviour& owner, const std::string& name, Start start, Callback finished);

    void SetText(std::string_view label, const std::string& text);
    void ShowPicture(std::string_view image, const std::string& bundle, const std::string& asset);
    // Somebody who does something when it begins, and then stands there.
    void ShowFigure(std::string_view figure, const std::string& asset, const std::string& animation);
    void Show(std::string_view node, bool isShown);
    // A button that ends it, and what is done then.
    void ListenTo(std::string_view button, Callback call);

    // With the number that chooses how it plays, once all pictures are there.
    void StartMotion(int32_t status, Callback finished);

    // The timeline's calls
    void PlaySe(Core::SeType type);
    void ActiveOnBgTapEvent(); // from here on a tap ends it
    void CloseMotionEffect();

private:
    using Fill = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;
    void Await(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind, Fill fill);
    void PlayWhenReady();
    void OnClickScreenTap();

    static constexpr char ClosingStage[] = "Close"; // a timeline's state that ends in CloseMotionEffect

    Engine::Ref<Engine::SceneObject> m_motionWindow; // hidden until it plays
    int32_t m_awaited = 0;                           // pictures and figures
    int32_t m_status = 0;
    Callback m_callback;
    InputLock m_input; // until a tap may end it
};

} // namespace Gui
