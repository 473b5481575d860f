#pragma once

#include "engine/stage/SceneObject.h"

#include <memory>

namespace Engine {
class Camera;
}

namespace Gui::Battle {

struct BattleCameraStates;

// Fits the camera beside it to the screen: on a narrow one it sees as much width as on the one that the
// pictures were made for.
class GameCameraSizeController : public Engine::Component {
    COMPONENT(GameCameraSizeController)
public:
    void SetupCamera(float defaultSize);
    float FittedSize(float defaultSize) const;
    Engine::Vector2 GetReferenceScreenSize() const { return m_ReferenceSize; }

private:
    Engine::Vector2 m_ReferenceSize{1334, 750};
};

// The camera over the battlefield. It leans in, pans, shakes and glows, all side by side and in game time. A
// second camera, which sees skills over the darkened field, keeps its scale.
class BattleCameraController : public Engine::Component {
    COMPONENT(BattleCameraController)
public:
    BattleCameraController();
    ~BattleCameraController() override;

    void ActiveGlow(bool active, float easeTime);
    void ActiveShake(bool active, float power, float duration); // below 0 seconds: until it is stopped
    void Transition(Engine::Vector3 targetPos, float easeTime);
    void ResetTransition(float easeTime) { Transition({}, easeTime); }
    void SetZoom(float force, float easeTime); // below 0 it leans in
    void ResetZoom(float easeTime);            // to where it was before
    void ZoomForSkill();                       // only in raids, which are seen from farther away

    void OnStart() override;
    void OnUpdate() override;

private:
    std::unique_ptr<BattleCameraStates> states; // once it has started
    Engine::Ref<Engine::Camera> skillCamera;
    Engine::Ref<GameCameraSizeController> cameraSizeCtrl, skillCameraSizeCtrl;
};

} // namespace Gui::Battle
