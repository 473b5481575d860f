#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/sound/SeType.h"

#include <string_view>

namespace Gui::Town {

// Stands on a motion's own object and lets its timeline speak: with texts, with pictures that are fetched
// first, and with what happens meanwhile. Its nodes are called by their paths. One whose picture doesn't come
// plays without it.
class MapMotionHelper : public Core::BaseBehaviour {
    COMPONENT(MapMotionHelper)
public:
    void SetText(std::string_view label, const std::string& text);
    void ShowPicture(std::string_view image, const std::string& bundle, const std::string& asset);
    // A button that ends it, and what is done then.
    void ListenTo(std::string_view button, Callback call);

    // What the timeline asks for by LoadMap; the motion goes on when it is done.
    using MapLoadingAction = std::function<void(Callback done)>;
    void SetMapLoadingAction(MapLoadingAction action) { m_mapLoadingAction = std::move(action); }

    // With the number that chooses how it plays, once all pictures are there.
    void StartMotion(int32_t status, Callback finished);

    // The timeline's calls
    void PlaySe(Core::SeType type);
    void LoadMap();
    void ActiveOnBgTapEvent(); // from here on a tap ends it
    void CloseMotionEffect();

private:
    void PlayWhenReady();

    Engine::Ref<Engine::SceneObject> m_motionWindow; // hidden until it plays
    int32_t m_awaited = 0;                           // pictures
    int32_t m_status = 0;
    MapLoadingAction m_mapLoadingAction;
    Callback m_callback;
};

} // namespace Gui::Town
