#include "ui/buttons/LockedHint.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(LockedHint, Engine::Component, FIELD("text", m_text));

void LockedHint::OnClick(const Engine::Pointer&) {
    if (!Host().GetComponent<Engine::Button>()->IsInteractable()) AlertPopupManager::Show(m_text);
}

} // namespace Gui
