#pragma once

#include "engine/Ref.h"

#include <vector>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserCharacterModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

class CharacterPreviewBanner;

// What a character can come to do, a banner for each level as far as they reach, and what it proposes.
struct Banners {
    using List = std::vector<Engine::Ref<CharacterPreviewBanner>>;

    static void ShowExSkills(const List& banners,
                             const CoreManager::Character::UserCharacterModel& character);
    static void ShowAwakeningSkills(const List& banners,
                                    const CoreManager::Character::UserCharacterModel& character);
    // A building and a recipe; hidden where there is none.
    static void ShowProposals(CharacterPreviewBanner& facility, CharacterPreviewBanner& equipment,
                              const CoreManager::Character::CharacterMainMasterModel& character);
};

} // namespace Gui::Barrack
