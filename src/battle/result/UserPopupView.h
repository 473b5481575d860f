#pragma once

#include "battle/result/ResultPopup.h"

namespace CoreManager::Battle {
struct BattleResultModel;
}

namespace Gui {
class StandingCharacter;
}

namespace Gui::Battle {

class LevelPanel;

// Shown after a victory: the stars, and the player's level gauge filling up. A new level is celebrated.
class UserPopupView : public ResultPopup {
    COMPONENT(UserPopupView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    Engine::Ref<LevelPanel> m_level;
    Engine::Ref<StandingCharacter> m_hero;
    Engine::Ref<Engine::SceneObject> m_starRoot, m_winBadge, m_centerWinBadge;
    std::vector<Engine::Ref<Engine::SceneObject>> m_stars;
};

// Shown after a defeat: the player's level, and the coins earned if there are any.
class LosePopupView : public ResultPopup {
    COMPONENT(LosePopupView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    Engine::Ref<LevelPanel> m_level;
    Engine::Ref<StandingCharacter> m_hero;
    Engine::Ref<Engine::SceneObject> m_hint; // shown if there are no coins
};

} // namespace Gui::Battle
