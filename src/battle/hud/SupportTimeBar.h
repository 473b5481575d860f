#pragma once

#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

// Over a helper's head: at first whose character it is, then how much of its time is over.
class SupportTimeBar {
public:
    explicit SupportTimeBar(Engine::SceneObject& root);

    void SetPosition(Engine::Vector3 position);
    void InitSupportTimeBar(const std::string& playerName);
    void HidenSupportName(); // the time takes its place
    void UpdateSupportTime(float currentSupTime);
    void TimeDownHideAnimation();

private:
    Engine::Ref<Engine::SceneObject> SupportName, SupportTime;
};

} // namespace Gui::Battle
