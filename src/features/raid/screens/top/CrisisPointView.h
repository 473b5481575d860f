#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
class Toggle;
} // namespace Engine

namespace Gui::RaidTop {

// Shows the player's raid points: a pip for each, when the next one recovers, and a button to buy more.
class CrisisPointView : public Core::BaseBehaviour {
    COMPONENT(CrisisPointView)
public:
    void UpdateCrisisPoint(int32_t current, int32_t max, int32_t remainTime);
    void RegisterOnClickRecoveryButton(Callback onClick);
    static std::string GetRemainTime(int32_t seconds); // 02:05; hours are left out

private:
    void UpdateTogglesVisibility(int32_t current, int32_t max);

    Engine::Ref<Engine::Label> text;
    Engine::Ref<Engine::Button> recoveryButton;
    std::vector<Engine::Ref<Engine::Toggle>> toggles;
    Engine::Ref<Engine::Label> overflow;
};

} // namespace Gui::RaidTop
