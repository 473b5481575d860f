#include "scenes/Refusal.h"

#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui {

void ShowRefusal(int32_t status, const std::vector<Refusal>& refusals, std::function<void()> then) {
    const auto known = std::ranges::find(refusals, status, &Refusal::Status);
    const bool isKnown = known != refusals.end();
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(isKnown ? known->Message : MessageConstants::ErrMsg_ConnectError,
                            {.Button = MessageConstants::Button_Close,
                             .Then = isKnown && known->Then ? known->Then : std::move(then)});
}

} // namespace Gui
