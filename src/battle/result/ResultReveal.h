#pragma once

#include "engine/stage/SceneObject.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"
#include "records/DropType.h"

namespace CoreManager {
namespace Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace Character
namespace User {
struct UserInfoModel;
}
} // namespace CoreManager
namespace Engine {
class Image;
}

namespace Gui::Battle {

// Animations with which the result windows reveal what was gained.

// Fills an experience gauge, passing through every level gained.
struct BattleUserAnimation {
    struct Level {
        int32_t Number{};
        float Amount{}; // progress to the next level, 0 to 1; 1 at the top level

        static Level Of(const CoreManager::User::UserInfoModel& user);
        static Level Of(const CoreManager::Character::UserCharacterModel& character);
    };

    // Fills the player's gauge up to their current level, and pauses at each new level for its celebration.
    // Input is off until the last one has ended.
    static Engine::Routine PlayerUserExpUp(Engine::Ref<Engine::Image> expBar, Level before);
    // Fills a character's gauge without a pause.
    static Engine::Routine PlayExpUpAnimation(Engine::Ref<Engine::Image> expBar, Level before, Level after);

private:
    static Engine::Routine SetFillAmountUp(Engine::Ref<Engine::Image> expBar, float before, float after);
};

// Shows the lines that list a character's gains, one after another.
struct BattleCharaAnimation {
    using Line = Engine::Ref<Engine::SceneObject>;
    struct Lines {
        Line LevelUp, Skill, Equipment, Proficiency, Mastery;
    };

    using Arts = std::vector<Engine::Ptr<CoreManager::Character::UserProficiencyModel>>;
    // Returns the lines for growth and those for arts, which are shown at the same time. The lists of arts
    // may include those of other characters.
    static std::array<std::vector<Line>, 2> GainsOf(const CoreManager::Character::UserCharacterModel& before,
                                                    const CoreManager::Character::UserCharacterModel& after,
                                                    const Arts& artsBefore, const Arts& artsAfter,
                                                    const Lines& lines);
    static Engine::Routine StartListCharaAnimation(std::vector<Line> lines);
};

// Opens an item box: the lid disappears and the content pops out.
struct BattleItemAnimation {
    // boxList has the children Box1 to Box3, each with the children Close and Open.
    static void ShowBox(Engine::SceneObject& boxList, Core::DropType dropType);
    static void ShowEmpty(Engine::SceneObject& boxList); // for a reward received earlier
    static Engine::Sequence OpenBox(Engine::SceneObject& boxList, Core::DropType dropType, float delay,
                                    Engine::SceneObject& content, float closedTime = 0.2f,
                                    float openTime = 0.2f);

private:
    static const char* GetBoxName(Core::DropType dropType);
};

} // namespace Gui::Battle
