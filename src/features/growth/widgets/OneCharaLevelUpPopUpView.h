#pragma once

// The game does not use this file yet.

#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {

// Plays the level-up animation on any screen. If the level hasn't risen, nothing happens and `finished`
// doesn't run.
struct OneCharaLevelUpPopUpView {
    using Character = CoreManager::Character::UserCharacterModel;

    static void OnViewShow(Core::BaseBehaviour& owner, const Character& before, const Character& after,
                           Core::BaseBehaviour::Callback finished);
};

} // namespace Gui
