#include "battle/hud/UIAnimationHandler.h"

#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

COMPONENT_TYPE(UIAnimationHandler, Engine::Component, OPERATION(DestroyObject),
               OPERATION(DestroyParentObject), OPERATION(DisableObject), OPERATION(DisableParentObject));

void UIAnimationHandler::DestroyObject() {
    Host().Destroy();
}
void UIAnimationHandler::DestroyParentObject() {
    Host().Parent()->Destroy();
}
void UIAnimationHandler::DisableObject() {
    Host().SetActive(false);
}
void UIAnimationHandler::DisableParentObject() {
    Host().Parent()->SetActive(false);
}

} // namespace Gui::Battle
