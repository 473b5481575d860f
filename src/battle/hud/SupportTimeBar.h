#pragma once

#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

// Shown above a helper: first its owner's name, then a bar that empties as its time runs out.
class SupportTimeBar {
public:
    explicit SupportTimeBar(Engine::SceneObject& root);

    void SetPosition(Engine::Vector3 position);
    void InitSupportTimeBar(const std::string& playerName);
    void HidenSupportName();                      // shows the time bar instead
    void UpdateSupportTime(float currentSupTime); // the part that has passed, up to 1
    void TimeDownHideAnimation();

private:
    Engine::Ref<Engine::SceneObject> SupportName, SupportTime;
};

} // namespace Gui::Battle
