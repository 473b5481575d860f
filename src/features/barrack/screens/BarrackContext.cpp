#include "features/barrack/screens/BarrackContext.h"

#include "features/barrack/screens/BarrackView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackContext, Core::BaseBehaviour, FIELD("view", m_view), OPERATION(ActiveScene));

using Core::DataTransferKeys;

void BarrackContext::OpenPage(const ScreenName& from, const Page& page) {
    Core::DataManager::Instance().SetData(DataTransferKeys::RegistKeyForUnopenBarrackTop, true);
    Open(from, [page] { page(View()); });
}

BarrackView& BarrackContext::View() {
    return *Instance()->m_view;
}

void BarrackContext::StartCommand() {
    ScreenContext::StartCommand();
    const bool isForOnePage = Core::DataManager::Instance()
                                  .GetDataOnce<bool>(DataTransferKeys::RegistKeyForUnopenBarrackTop)
                                  .has_value();
    m_view->InitializeFromService(!isForOnePage);
}

} // namespace Gui::Barrack
