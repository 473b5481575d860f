#include "features/raid/screens/group/RaidGroupContext.h"

#include "features/raid/screens/group/RaidGroupView.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::RaidGroup {

COMPONENT_TYPE(RaidGroupContext, Core::BaseBehaviour);

void RaidGroupContext::StartCommand() {
    ScreenContext::StartCommand();
    m_view = Host().GetComponentBelow<RaidGroupView>(/*withHidden=*/true);
    m_view->Initialize(*this);
    LoadView();
}

void RaidGroupContext::LoadView() {
    RaidGroupCommand::GetRaidStatus([view = m_view](const Engine::Ptr<RaidGroupViewModel>& model) {
        if (view) view->UpdateView(model);
    });
}

void RaidGroupContext::Reload() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading, [] {
        if (const auto context = Instance()) context->LoadView();
    });
}

} // namespace Gui::RaidGroup
