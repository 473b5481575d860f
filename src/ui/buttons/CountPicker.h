#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
} // namespace Engine

namespace Gui {

class PressButtonUtility;

// How many? A number between a minus and a plus, both of which can be held, the longer the
// faster. The part CountPicker makes one.
class CountPicker : public Core::BaseBehaviour {
    COMPONENT(CountPicker)
public:
    // Begins at least. Where most lies below it there is nothing to choose, and both buttons are off.
    void SetRange(int32_t least, int32_t most);
    void SetCount(int32_t count);
    int32_t Count() const { return m_count; }

    // {0} is the number, {1} the most.
    void SetFormat(std::string format);
    // Asked before each step up. Who refuses says why, and plus is off until the number falls.
    void SetCheck(std::function<bool(int32_t wanted)> allows, bool isRefusalHeard = true) {
        m_allows = std::move(allows);
        m_isRefusalHeard = isRefusalHeard;
    }
    void EndHere(); // the same for a number that is already too much

    Engine::Event<int32_t> Changed; // by the player

    void OnEnabled() override { m_isWired = false; }
    void OnUpdate() override;

private:
    void Wire(Engine::Ref<Engine::Button> button, int32_t step);
    void Step(int32_t by);
    void Show();

    Engine::Ref<Engine::Button> m_minus, m_plus;
    Engine::Ref<Engine::Label> m_label;
    std::string m_format = "{0}";
    std::function<bool(int32_t)> m_allows;
    int32_t m_least = 0, m_most = 0, m_count = 0;
    bool m_isRefused = false, m_isRefusalHeard = true;
    bool m_isWired = false;
};

} // namespace Gui
