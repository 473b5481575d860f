#pragma once

#include "engine/Ref.h"

#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserCharacterModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

class CharacterPreviewBanner;

// Shows the skill levels that a character can reach, as far as there are banners, and its proposals.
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
