#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackContext, Core::BaseBehaviour, FIELD("view", m_view), OPERATION(ActiveScene));

BarrackView& BarrackContext::View() {
    return *Instance()->m_view;
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    const bool hasPage = Core::DataManager::Instance()
                             .GetDataOnce<bool>(Core::DataTransferKeys::RegistKeyForUnopenBarrackTop)
                             .value_or(false);
    if (!hasPage) m_view->OpenBarrackTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void BarrackContext::OpenPage(Page page, DeckSettingOrder order) {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForUnopenBarrackTop, true);
    const MoveScenePoint from = order.From;
    order.Returned = [returned = std::move(order.Returned)] { Return(returned); };
    Open(from, [page, order = std::move(order)] { (View().*page)(order); });
}

void BarrackContext::OpenDeckFormation(const DeckSettingOrder& order) {
    OpenPage(&BarrackView::OpenDeckFormation, order);
}
void BarrackContext::OpenBossEventDeckFormation(const DeckSettingOrder& order) {
    OpenPage(&BarrackView::OpenBossEventDeckFormation, order);
}
void BarrackContext::OpenMultiDeckFormation(const DeckSettingOrder& order) {
    OpenPage(&BarrackView::OpenMultiDeckFormation, order);
}

} // namespace Gui::Barrack
