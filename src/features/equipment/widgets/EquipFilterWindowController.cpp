#include "features/equipment/widgets/EquipFilterWindowController.h"

#include "engine/stage/SceneObject.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui {

COMPONENT_TYPE(EquipFilterWindowController, FilterWindowController, FIELD("stateTabs", m_StateTabController));

void EquipFilterWindowController::SetStateTabs(FilterType type, const std::vector<std::string>& names) {
    m_tabCount = static_cast<int32_t>(names.size());
    const int32_t allStates = m_tabCount - 1;
    m_nowStatus->InitializeModel(type, m_tabCount);
    m_nowStatus->State = allStates;
    m_StateTabController->SetInitIndex(allStates);
    m_StateTabController->SetUp();
    m_StateTabController->SetTabButtonNames(names);

    int32_t state = 0;
    for (const auto& tab : m_StateTabController->TabButtons()) {
        tab->Host().SetActive(state < m_tabCount);
        Listen(tab, Core::SeType::None, [this, state] {
            OnClickStateButton(state);
            SelectTab(state);
        });
        ++state;
    }
}

void EquipFilterWindowController::SelectTab(int32_t state) {
    m_StateTabController->OnClickTabButton(std::to_string(state));
}

void EquipFilterWindowController::OnClickStateButton(int32_t state) {
    if (state != m_nowStatus->State) Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    m_nowStatus->State = state;
    Report();
}

void EquipFilterWindowController::OnClickResetButton() {
    FilterWindowController::OnClickResetButton();
    SelectTab(m_tabCount - 1); // all states
}

} // namespace Gui
