#include "ui/buttons/UITabButtonController.h"

#include "engine/stage/SceneObject.h"
#include "ui/buttons/UITabButton.h"

namespace Gui {

COMPONENT_TYPE(UITabButtonController, Engine::Component, FIELD("tabs", m_tabButtons),
               FIELD("initIndex", m_initIndex));

void UITabButtonController::SetUp() {
    if (m_tabButtons.empty()) return; // a sort window that has only directions
    OnClickTabButton(m_tabButtons.at(static_cast<size_t>(m_initIndex))->Host().Name());
}

void UITabButtonController::OnClickTabButton(std::string_view buttonName) {
    for (const Engine::Ref<Engine::Button>& button : m_tabButtons) {
        const bool isChosen = button->Host().Name() == buttonName;
        button->SetInteractable(!isChosen);
        button->Host().GetComponent<UITabButton>()->SetOnImage(isChosen);
    }
}

void UITabButtonController::SetTabButtonNames(const std::vector<std::string>& texts) {
    for (size_t index = 0; index < texts.size(); ++index) SetTabButtonName(index, texts[index]);
}

void UITabButtonController::SetTabButtonName(size_t index, const std::string& text) {
    if (index < m_tabButtons.size()) m_tabButtons[index]->Host().GetComponent<UITabButton>()->SetText(text);
}

} // namespace Gui
