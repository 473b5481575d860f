#pragma once

#include "engine/widgets/Button.h"

#include <string>
#include <string_view>
#include <vector>

namespace Gui {

// A strip of tabs, told apart by the names of their objects. The chosen one can't be tapped again. Its owner
// hears which one the player has chosen; who must load something first listens to the buttons instead, and
// says here which one it is.
class UITabButtonController : public Engine::Component {
    COMPONENT(UITabButtonController)
public:
    void OnCreated() override;
    virtual void SetUp(); // chooses the tab to start with
    void SetInitIndex(int32_t index) { m_initIndex = index; }

    Engine::Event<int32_t> Chosen; // by the player

    void Choose(int32_t index);
    void OnClickTabButton(std::string_view buttonName);

    void SetTabButtonNames(const std::vector<std::string>& texts);
    void SetTabButtonName(size_t index, const std::string& text);
    const std::vector<Engine::Ref<Engine::Button>>& TabButtons() const { return m_tabButtons; }

private:
    std::vector<Engine::Ref<Engine::Button>> m_tabButtons;
    int32_t m_initIndex = 0;
};

} // namespace Gui
