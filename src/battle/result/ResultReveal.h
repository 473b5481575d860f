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

// How the result's windows show a gain: not at once, but as it happens.

// An experience gauge fills through every level that was gained.
struct BattleUserAnimation {
    struct Level {
        int32_t Number{};
        float Amount{}; // how much of it is done; on the top level, all

        static Level Of(const CoreManager::User::UserInfoModel& user);
        static Level Of(const CoreManager::Character::UserCharacterModel& character);
    };

    // The callback comes for the last new level, between full and empty: nobody celebrates twice at once.
    static Engine::Routine PlayExpUpAnimation(Engine::Ref<Engine::Image> expBar, Level before, Level after,
                                              std::function<void()> levelUpCallback);
    static Engine::Routine SetFillAmountUp(Engine::Ref<Engine::Image> expBar, float before, float after);
};

// The lines that tell what a character has gained take turns.
struct BattleCharaAnimation {
    using Line = Engine::Ref<Engine::SceneObject>;
    struct Lines {
        Line LevelUp, Skill, Equipment, Proficiency, Mastery;
    };

    // Growth and arts, which are shown side by side. The arts may be those of others as well.
    using Arts = std::vector<Engine::Ptr<CoreManager::Character::UserProficiencyModel>>;
    static std::array<std::vector<Line>, 2> GainsOf(const CoreManager::Character::UserCharacterModel& before,
                                                    const CoreManager::Character::UserCharacterModel& after,
                                                    const Arts& artsBefore, const Arts& artsAfter,
                                                    const Lines& lines);
    static Engine::Routine StartListCharaAnimation(std::vector<Line> lines);
};

// A box opens: its lid goes, and what was in it leaps out.
struct BattleItemAnimation {
    // Below the list, Box1 to Box3 have a child Close and a child Open each.
    static void ShowBox(Engine::SceneObject& boxList, Core::DropType dropType);
    static void ShowEmpty(Engine::SceneObject& boxList); // taken before
    static Engine::Sequence OpenBox(Engine::SceneObject& boxList, Core::DropType dropType, float delay,
                                    Engine::SceneObject& content, float closedTime = 0.2f,
                                    float openTime = 0.2f);

private:
    static const char* GetBoxName(Core::DropType dropType);
};

} // namespace Gui::Battle
