#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class InputField;
class LineRenderer;
class Slider;
} // namespace Engine

namespace Core {

// For developers: guide lines across a battlefield, and a slider and a text field for the game's speed.
class DebugLineWindow : public BaseBehaviour {
    COMPONENT(DebugLineWindow)
public:
    // All such windows share these two switches.
    void MapLineShowAction();
    void AttackLineShowAction();

    void OnSpeedSliderValue();
    void OnSpeedInputValue(); // throws Engine::FormatError if it is not a number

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
