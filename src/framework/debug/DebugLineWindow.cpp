#include "framework/debug/DebugLineWindow.h"

#include "engine/ProgramWide.h"
#include "engine/animation/KeyframeCurve.h"
#include "engine/draw/LineRenderer.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/text/Utf.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Slider.h"

namespace Core {
namespace {

constexpr float TopSpeed = 5;
constexpr float SpeedWithoutInput = 0.1f; // while the text field is empty

struct Flags {
    bool MapLineShow = false;
    bool AttackLineShow = false;
};

Flags& SharedFlags() {
    static Engine::ProgramWide<Flags> s_flags;
    return s_flags.Get();
}

} // namespace

COMPONENT_TYPE(DebugLineWindow, BaseBehaviour, FIELD("mapLine", mapLine), FIELD("attackLine", attackLine),
               FIELD("speed", SpeedTrans));

void DebugLineWindow::OnStart() {
    mapLine->Clicked.Add(this, [this] { MapLineShowAction(); });
    attackLine->Clicked.Add(this, [this] { AttackLineShowAction(); });
    SpeedSlider().Changed.Add(this, [this](float) { OnSpeedSliderValue(); });
    SpeedInput().Submitted.Add(this, [this](const std::string&) { OnSpeedInputValue(); });

    lineRenderer1 = Host().GetComponent<Engine::LineRenderer>();
    lineRenderer1->SetMaterial(Engine::Material::Light);
    lineRenderer1->SetWidth(0.1f);
    lineRenderer1->SetColour({0, 1, 0});

    // One zigzag line: the horizontal strokes are the guide lines.
    std::vector<Engine::Vector2> zigzag;
    float side = 30;
    for (const float height : {0.45f, 0.15f, -0.35f, -0.9f, -1.35f, -1.75f, -2.2f}) {
        zigzag.push_back({side, height});
        zigzag.push_back({-side, height});
        side = -side;
    }
    lineRenderer1->SetPoints(std::move(zigzag));
}

void DebugLineWindow::OnUpdate() {
    lineRenderer1->SetEnabled(SharedFlags().MapLineShow);
}

void DebugLineWindow::MapLineShowAction() {
    SharedFlags().MapLineShow = !SharedFlags().MapLineShow;
}
void DebugLineWindow::AttackLineShowAction() {
    SharedFlags().AttackLineShow = !SharedFlags().AttackLineShow;
}

Engine::Slider& DebugLineWindow::SpeedSlider() const {
    return *SpeedTrans->Find("Speed/Slider")->GetComponent<Engine::Slider>();
}
Engine::InputField& DebugLineWindow::SpeedInput() const {
    return *SpeedTrans->Find("InputField")->GetComponent<Engine::InputField>();
}

void DebugLineWindow::OnSpeedSliderValue() {
    const float speed = SpeedSlider().Value() * TopSpeed;
    Engine::Clock::SetTimeScale(speed);
    SpeedInput().SetText(Engine::Format("{0:F2}", speed));
}

void DebugLineWindow::OnSpeedInputValue() {
    const std::string typed = SpeedInput().Text();
    const float speed =
        typed.empty() ? 0 : std::clamp(Engine::ReadFloat(Engine::Trim(typed)), 0.0f, TopSpeed);
    // Moving the slider sets a speed and a text of its own, so both are set again below.
    SpeedSlider().SetValue(speed / TopSpeed);
    SpeedInput().SetText(typed);
    Engine::Clock::SetTimeScale(typed.empty() ? SpeedWithoutInput : speed);
}

} // namespace Core
