#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager::Battle {
struct BattleResultModel;
}
namespace CoreManager::User {
struct UserInfoModel;
}
namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::Battle {

// The player's level, the experience missing to the next one, and the coins earned in a battle.
class LevelPanel : public Core::BaseBehaviour {
    COMPONENT(LevelPanel)
public:
    void Show(const CoreManager::User::UserInfoModel& user,
              const CoreManager::Battle::BattleResultModel& result);
    void ShowCoins(bool isShown);
    Engine::Ref<Engine::Image> Gauge() const { return m_gauge; }

private:
    Engine::Ref<Engine::Label> m_level, m_gainedExp, m_missingExp, m_gainedCoins, m_coins;
    Engine::Ref<Engine::Image> m_gauge;
    Engine::Ref<Engine::SceneObject> m_coinRows, m_overLimit;
};

} // namespace Gui::Battle
