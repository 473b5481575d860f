#pragma once

#include "engine/widgets/Button.h"

#include <string>
#include <string_view>
#include <vector>

namespace Gui {

// A row of tabs, identified by the names of their objects. The selected tab can't be tapped again. Usually
// the owner listens to Chosen. If it has to load something before the tab changes, it listens to the buttons
// instead and selects the tab itself.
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
