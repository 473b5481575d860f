#pragma once

#include "engine/input/MapTouch.h"
#include "engine/input/TouchCamera.h"
#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Gui::Town {

// The camera's limits at a town level.
struct MapCameraParameters {
    float CameraZoomMin, CameraZoomMax; // half the visible height
    Engine::Vector2 BoundaryMin, BoundaryMax;

    static const MapCameraParameters& GetParamsBy(int32_t level);
};

// The town's camera and touch controls: drag to move the map, tap to select a character or building, or hold
// for a moment and then stroke over characters to collect from them.
class MapCameraTouchController : public Core::BaseBehaviour {
    COMPONENT(MapCameraTouchController)
public:
    void SetMapUnlockLevel(int32_t townLevel); // also zooms out fully
    void SetCameraMaxZoomForLevel();

    // Animates the camera for a second, then calls back. Zoom values are half the visible height.
    void ZoomInTween(Engine::Vector2 place, Callback callback = {});
    void ZoomOutTween(Engine::Vector2 place, Callback callback = {});
    void ZoomOutTween(float zoom, Engine::Vector2 place, Callback callback = {});
    float GetCamZoom() const;
    Engine::Vector2 GetCameraPosition() const;

    void ActiveTouchInput(bool isActive);
    void SetInputOnLockedArea(); // ignores touches until all fingers are lifted
    bool IsDragCollectMode() const { return m_collectionMode == MapDragAnDropMode::Drag; }
    void CancelPickupUnit(); // clears the selection and closes its menu

    void OnCreated() override;
    void OnDisabled() override;

private:
    enum class MapDragAnDropMode { Tap, Drag, DragCanceled };
    static constexpr float MapDragModeActiveTimer = 0.15f;
    static constexpr float m_onPressPointDistanceToDragMode = 10;

    void ZoomTween(float zoom, Engine::Vector2 place, Callback callback);
    void ResetDragMode();
    void CheckDragMode(const Engine::MapTouch::Drag& drag);
    void Select(Engine::Vector2 screenPoint);
    Engine::Routine AnimateScaleForSelection(Engine::Ref<Engine::SceneObject> object);

    Engine::Camera& GetCamera() const { return *Host().GetComponent<Engine::Camera>(); }
    Engine::TouchCamera& GetTouchCamera() const { return *Host().GetComponent<Engine::TouchCamera>(); }
    Engine::MapTouch& GetTouch() const { return *Host().GetComponent<Engine::MapTouch>(); }

    Engine::Ref<Engine::SceneObject> m_selectedTargetObject;
    Engine::Tween m_cameraTweenSequence;
    MapDragAnDropMode m_collectionMode = MapDragAnDropMode::Tap;
    float m_mapDragModeActiveTimer = 0;
    InputLock m_input; // during a collecting stroke
};

} // namespace Gui::Town
