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

// Plays a motion: an animation over the whole screen, with its own texts and pictures. It belongs on the
// motion's root object and finds nodes by their paths. Pictures are loaded first; if one can't be loaded, the
// motion plays without it.
//
//     MotionHelper::Play(*this, "home_new_facility_motion",
//                        [=](MotionHelper& motion) { motion.ShowPicture("Facility", asset, asset); },
//                        [this] { ... it has ended or couldn't be loaded ... });
class MotionHelper : public Core::BaseBehaviour {
    COMPONENT(MotionHelper)
public:
    // Loads the motion from the bundle of the same name, plays it over the whole screen and releases both.
    using Start = std::function<void(MotionHelper& motion)>;
    static void Play(BaseBehaviour& owner, const std::string& name, Start start, Callback finished);

    void SetText(std::string_view label, const std::string& text);
    void ShowPicture(std::string_view image, const std::string& bundle, const std::string& asset);
    // Shows a character that plays the animation once.
    enum class Afterwards { StandIdle, KeepPose };
    void ShowFigure(std::string_view figure, const std::string& asset, const std::string& animation,
                    Afterwards afterwards = Afterwards::StandIdle);
    void Show(std::string_view node, bool isShown);
    // Sets the action of a button. To end the motion, the action must call CloseMotionEffect.
    void ListenTo(std::string_view button, Callback call);

    // Starts the motion once all pictures are loaded. The status selects how it plays.
    void StartMotion(int32_t status, Callback finished);

    // Called by the timeline
    void PlaySe(Core::SeType type);
    void ActiveOnBgTapEvent(); // from now on a tap ends the motion
    void CloseMotionEffect();

private:
    using Fill = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;
    void LoadAndFill(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                     Fill fill);
    void PlayWhenReady();
    void OnClickScreenTap();

    static constexpr char ClosingStage[] = "Close"; // optional state that ends by calling CloseMotionEffect

    Engine::Ref<Engine::SceneObject> m_motionWindow; // hidden until it plays
    int32_t m_pendingLoads = 0;                      // pictures and figures still loading
    int32_t m_status = 0;
    Callback m_callback;
    InputLock m_input; // blocks touches while a tap can't end the motion
};

} // namespace Gui
