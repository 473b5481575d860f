#include "features/barrack/preview/CharacterPreviewContext.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/barrack/preview/CharacterPreviewDetailView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterPreviewContext, Core::BaseBehaviour);

void CharacterPreviewContext::OpenCharacterPreview(const ScreenName& from, int32_t characterId,
                                                   int32_t limitBreaks) {
    const auto character = Core::Library<CoreManager::Character::CharacterManager>()->GetPreviewCharacter(
        characterId, /*level=*/1, limitBreaks);
    if (!character->MainMaster)
        return Engine::Log::Error(Engine::Format("Invalid CharacterData. {0}", characterId));
    Open(from, [character] {
        const auto view =
            Instance()->Host().GetComponentBelow<CharacterPreviewDetailView>(/*withHidden=*/true);
        view->OpenCharacterPreviewDetailView(*character);
    });
}

void CharacterPreviewContext::StartCommand() {
    ScreenContext::StartCommand();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Barrack
