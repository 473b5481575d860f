#pragma once

#include "battle/result/ResultPopup.h"
#include "battle/result/ResultReveal.h"

namespace CoreManager::BattleContents {
struct DungeonBattleResultModel;
}
namespace CoreManager::Battle {
struct BattleResultModel;
}
namespace Engine {
class Label;
}

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Battle {

// A character's row: its level before and after, and what it has gained.
class CharaExpModel : public Core::BaseBehaviour {
    COMPONENT(CharaExpModel)
public:
    using UserCharacterModel = CoreManager::Character::UserCharacterModel;

    void Show(const UserCharacterModel& before, const UserCharacterModel& after);
    void ShowGains(const UserCharacterModel& before, const UserCharacterModel& after,
                   const CoreManager::Battle::BattleResultModel& result);
    void ShowHpGauge(float rate); // the HP left for the next battle

private:
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Image> m_exp;
    Engine::Ref<Engine::Label> m_before, m_after, m_gained;
    Engine::Ref<Engine::SceneObject> m_arrow, m_levelUp, m_skill, m_equipment, m_proficiency, m_mastery;
};

// Shows the whole deck. All characters gain their experience at the same time.
class CharaOneLevelPopUpView : public ResultPopup {
    COMPONENT(CharaOneLevelPopUpView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

protected:
    void ShowRows(const CoreManager::Battle::BattleResultModel& result);

    std::vector<Engine::Ref<CharaExpModel>> m_rows;
};

// The same for the labyrinth, where damage carries over to the next battle.
class DungeonCharacterPopupView : public CharaOneLevelPopUpView {
    COMPONENT(DungeonCharacterPopupView)
public:
    void OnViewShow(const CoreManager::BattleContents::DungeonBattleResultModel& result);
};

// Only the characters' icons, without their gains (the part battle/DeckWindow).
class CharaOneUpExpPopUpView : public ResultPopup {
    COMPONENT(CharaOneUpExpPopUpView)
public:
    void OnViewShow(const CoreManager::Battle::BattleResultModel& result, const std::string& titleName);

private:
    std::vector<Engine::Ref<CommonCharacterIconHandler>> m_icons;
};

} // namespace Gui::Battle
