#include "ui/InputFieldCaretAdjustment.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/InputField.h"

namespace Gui {

COMPONENT_TYPE(InputFieldCaretAdjustment, Engine::Component, OPTIONAL_FIELD("addCaretY", m_addCaretY));

void InputFieldCaretAdjustment::OnStart() {
    const Engine::Ref<Engine::InputField> field = Host().GetComponent<Engine::InputField>();
    if (!field) return;
    if (const Engine::Ref<Engine::Label> text = Host().GetComponentBelow<Engine::Label>(/*withHidden=*/true))
        m_baseCaretY = text->Host().AnchoredPosition().Y;
    field->Selected.Add(this, [this] { MoveCaret(); });
}

void InputFieldCaretAdjustment::MoveCaret() {
    if (const Engine::Ref<Engine::SceneObject> caret = Host().Find(Host().Name() + " Input Caret"))
        caret->SetAnchoredPosition({0, m_baseCaretY + m_addCaretY});
}

} // namespace Gui
