#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {

// Celebrates a character's new level on any screen. Without one, nothing happens and nobody is called.
struct OneCharaLevelUpPopUpView {
    using Character = CoreManager::Character::UserCharacterModel;

    static void OnViewShow(Core::BaseBehaviour& owner, const Character& before, const Character& after,
                           Core::BaseBehaviour::Callback finished);
};

} // namespace Gui
