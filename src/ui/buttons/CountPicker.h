#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
} // namespace Engine

namespace Gui {

class PressButtonUtility;

// Lets the player choose a number with a minus and a plus button. Holding one of them down changes the number
// faster and faster. Scenes include it as the part CountPicker.
class CountPicker : public Core::BaseBehaviour {
    COMPONENT(CountPicker)
public:
    // The count starts at the lower limit. If the upper limit isn't higher, both buttons are disabled.
    void SetRange(int32_t min, int32_t max);
    void SetCount(int32_t count);
    int32_t Count() const { return m_count; }

    // {0} is the count, {1} the upper limit.
    void SetFormat(std::string format);
    // Called before each step up. If it returns false, plus is disabled until the count goes down; telling
    // the player why is up to the callback.
    void SetCheck(std::function<bool(int32_t wanted)> allows, bool hasRefusalSound = true) {
        m_allows = std::move(allows);
        m_hasRefusalSound = hasRefusalSound;
    }
    void DisablePlus(); // until the count goes down, as if the check had failed

    Engine::Event<int32_t> Changed; // by the player

    void OnEnabled() override { m_isWired = false; }
    void OnUpdate() override;

private:
    void Wire(Engine::Ref<Engine::Button> button, int32_t direction);
    void Step(int32_t by);
    void Show();

    Engine::Ref<Engine::Button> m_minus, m_plus;
    Engine::Ref<Engine::Label> m_label;
    std::string m_format = "{0}";
    std::function<bool(int32_t)> m_allows;
    int32_t m_min = 0, m_max = 0, m_count = 0;
    bool m_isRefused = false, m_hasRefusalSound = true;
    bool m_isWired = false;
};

} // namespace Gui
