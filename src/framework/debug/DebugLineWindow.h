#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class InputField;
class LineRenderer;
class Slider;
} // namespace Engine

namespace Core {

// For developers: guide lines across a battlefield, and the game's speed on a slider with a number beside it.
class DebugLineWindow : public BaseBehaviour {
    COMPONENT(DebugLineWindow)
public:
    // One switch for all such windows.
    void MapLineShowAction();
    void AttackLineShowAction();

    void OnSpeedSliderValue();
    void OnSpeedInputValue(); // raises an Engine::FormatError for what is no number

    void OnStart() override;
    void OnUpdate() override;

private:
    Engine::Slider& SpeedSlider() const;
    Engine::InputField& SpeedInput() const;

    Engine::Ref<Engine::Button> mapLine, attackLine;
    Engine::Ref<Engine::SceneObject> SpeedTrans;
    Engine::Ref<Engine::LineRenderer> lineRenderer1; // on the same object
};

} // namespace Core
