#pragma once

#include "engine/stage/SceneObject.h"

#include <memory>

namespace Engine {
class Camera;
}

namespace Gui::Battle {

class CharacterBase;
struct BattleCameraStates;

// Fits the camera on the same object to the screen: a narrow screen still shows the reference size's width.
class GameCameraSizeController : public Engine::Component {
    COMPONENT(GameCameraSizeController)
public:
    void SetupCamera(float defaultSize);
    float FittedSize(float defaultSize) const;
    Engine::Vector2 GetReferenceScreenSize() const { return m_ReferenceSize; }

private:
    Engine::Vector2 m_ReferenceSize{1334, 750};
};

// The battlefield camera. It can zoom, pan, shake and glow at the same time, in game time. A second camera,
// which shows skills in front of the darkened field, follows its zoom.
class BattleCameraController : public Engine::Component {
    COMPONENT(BattleCameraController)
public:
    BattleCameraController();
    ~BattleCameraController() override;

    void ActiveGlow(bool active, float easeTime);
    void ActiveShake(bool active, float power, float duration); // a negative duration: until stopped
    void Transition(Engine::Vector3 targetPos, float easeTime);
    void ResetTransition(float easeTime) { Transition({}, easeTime); }
    void SetZoom(float force, float easeTime); // negative: zooms in
    void ResetZoom(float easeTime);            // to the previous zoom
    void ZoomForSkill();                       // only in raids, which are seen from farther away
    // Zooms in on a unit that is being hit, according to its place in the formation. Has no caller yet.
    void TransitionCenter(const CharacterBase& attacked);

    // Returns how far something on the field has to move sideways, in world units, to be visible as a whole.
    float DistanceIntoView(float centre, float width) const;

    void OnStart() override;
    void OnUpdate() override;

private:
    std::unique_ptr<BattleCameraStates> states; // set by OnStart()
    Engine::Ref<Engine::Camera> skillCamera;
    Engine::Ref<GameCameraSizeController> cameraSizeCtrl, skillCameraSizeCtrl;
};

} // namespace Gui::Battle
