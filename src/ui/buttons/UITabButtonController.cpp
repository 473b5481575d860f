#include "ui/buttons/UITabButtonController.h"

#include "engine/stage/SceneObject.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/UITabButton.h"

namespace Gui {

COMPONENT_TYPE(UITabButtonController, Engine::Component, FIELD("tabs", m_tabButtons),
               FIELD("initIndex", m_initIndex));

void UITabButtonController::OnCreated() {
    for (size_t index = 0; index < m_tabButtons.size(); ++index) {
        if (!m_tabButtons[index]->Clicked.IsEmpty()) continue; // its owner listens to it directly
        UiEventExtensions::AddListenerCheckEventSystem(m_tabButtons[index]->Clicked, this, [this, index] {
            Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
            Choose(static_cast<int32_t>(index));
            Chosen.Fire(static_cast<int32_t>(index));
        });
    }
    SetUp();
}

void UITabButtonController::SetUp() {
    if (!m_tabButtons.empty()) Choose(m_initIndex); // empty if a sort window only offers directions
}

void UITabButtonController::Choose(int32_t index) {
    OnClickTabButton(m_tabButtons.at(static_cast<size_t>(index))->Host().Name());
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
