#pragma once

#include "scenes/ScreenContext.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

// Any character as the tables tell of it, owned or not: its card, its skills, what it proposes.
//
//     CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Home, character);
class CharacterPreviewContext : public ScreenContext<CharacterPreviewContext> {
    COMPONENT(CharacterPreviewContext)
public:
    static constexpr auto SceneName = LoadSceneConst::CHARACTER_PREVIEW;
    static constexpr auto Point = MoveScenePoint::None;

    using Character = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    static void OpenCharacterPreview(const ScreenName& from, const Character& character);

    void StartCommand() override;
};

} // namespace Gui::Barrack
