#pragma once

#include "engine/Ref.h"

#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserCharacterModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

class CharacterPreviewBanner;

// Fills banners with the levels of a character's skills, or with its proposals of what to build and craft.
// Levels beyond the last banner aren't shown.
struct Banners {
    using List = std::vector<Engine::Ref<CharacterPreviewBanner>>;

    static void ShowExSkills(const List& banners,
                             const CoreManager::Character::UserCharacterModel& character);
    static void ShowAwakeningSkills(const List& banners,
                                    const CoreManager::Character::UserCharacterModel& character);
    // Shows the building and the equipment that the character proposes, or hides the banner if there is none.
    static void ShowProposals(CharacterPreviewBanner& facility, CharacterPreviewBanner& equipment,
                              const CoreManager::Character::CharacterMainMasterModel& character);
};

} // namespace Gui::Barrack
