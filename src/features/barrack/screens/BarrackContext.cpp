#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackContext, Core::BaseBehaviour, FIELD("view", m_view));

using Core::DataManager;
using Core::DataTransferKeys;

BarrackView& BarrackContext::View() {
    return *Instance()->m_view;
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    const auto hasPage =
        DataManager::Instance().GetDataOnce<bool>(DataTransferKeys::RegistKeyForUnopenBarrackTop);
    m_view->InitializeFromService(hasPage.value_or(false));
}

void BarrackContext::OpenPage(const ScreenName& from, Callback page) {
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForUnopenBarrackTop, true);
    Open(from, std::move(page));
}

void BarrackContext::OpenDeckFormation(const DeckSettingOrder& order) {
    OpenPage(order.From, [order] {
        DeckSettingOrder here = order;
        here.Returned = [returned = order.Returned] { Return(returned); };
        View().OpenDeckFormation(here);
    });
}

} // namespace Gui::Barrack
