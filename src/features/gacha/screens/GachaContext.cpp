#include "features/gacha/screens/GachaContext.h"

#include "engine/stage/SceneObject.h"
#include "features/gacha/screens/GachaView.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaContext, Core::BaseBehaviour);

GachaView& GachaContext::View() {
    return *Instance()->m_view;
}

void GachaContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view = Host().GetComponentBelow<GachaView>(/*withHidden=*/true);
    m_view->LoadInitData();
}

} // namespace Gui::Gacha
