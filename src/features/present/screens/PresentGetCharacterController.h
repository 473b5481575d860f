#pragma once

// The game does not use this file yet. The present box celebrates with the shorter CharacterGains.

#include "features/character/widgets/GachaPlayCharactersView.h"

namespace Gui {
class GachaPlayNewCharacterView;
class GachaPlayReleaseExSkillView;
} // namespace Gui

namespace Gui::Present {

// Presents received characters on the full screen (the part present/GetCharacters): first those whose EX
// skill has risen with their last limit break, then the new ones.
class PresentGetCharacterController : public Core::BaseBehaviour {
    COMPONENT(PresentGetCharacterController)
public:
    // Both lists contain master ids of characters that the player owns now.
    void GetCharacterPopupPlay(const std::vector<int32_t>& characterIds,
                               const std::vector<int32_t>& newCharacterIds, Callback done);

private:
    using Results = GachaPlayCharactersView::Results;

    Engine::Routine Play(Results risen, Results newcomers, Callback done);

    Engine::Ref<GachaPlayReleaseExSkillView> gachaPlayReleaseExSkillView;
    Engine::Ref<GachaPlayNewCharacterView> gachaPlayNewCharacterView;
};

} // namespace Gui::Present
