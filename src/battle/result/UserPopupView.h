#pragma once

#include "battle/result/ResultPopup.h"
#include "framework/EventSystemUtils.h"

namespace CoreManager::Battle {
struct BattleResultModel;
}

namespace Gui {
class StandingCharacter;
}

namespace Gui::Battle {

class LevelPanel;

// After a victory: the stars, and the player's level filling up. A new one is celebrated.
class UserPopupView : public ResultPopup {
    COMPONENT(UserPopupView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    void FillUp();

    Engine::Ref<LevelPanel> m_level;
    Engine::Ref<StandingCharacter> m_hero;
    Engine::Ref<Engine::SceneObject> m_starRoot, m_winBadge, m_centerWinBadge;
    std::vector<Engine::Ref<Engine::SceneObject>> m_stars;
    InputLock m_input;
};

// After a defeat: what it has brought all the same.
class LosePopupView : public ResultPopup {
    COMPONENT(LosePopupView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    Engine::Ref<LevelPanel> m_level;
    Engine::Ref<StandingCharacter> m_hero;
    Engine::Ref<Engine::SceneObject> m_hint; // where no coins are shown
};

} // namespace Gui::Battle
