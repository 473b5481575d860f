#include "features/barrack/preview/CharacterPreviewContext.h"

#include "features/barrack/preview/CharacterPreviewDetailView.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterPreviewContext, Core::BaseBehaviour);

void CharacterPreviewContext::OpenCharacterPreview(const ScreenName& from, const Character& character) {
    Open(from, [character] {
        Instance()
            ->Host()
            .GetComponentBelow<CharacterPreviewDetailView>(true)
            ->OpenCharacterPreviewDetailView(*character);
    });
}

void CharacterPreviewContext::StartCommand() {
    ScreenContext::StartCommand();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Barrack
