#pragma once

#include "features/raid/records/RaidBattleRecords.h"
#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class RaidBackground;
}

namespace Gui::Raid {

// Shows the damage points from a raid battle. A tap anywhere returns to the raid.
class RaidBattleResultView : public Core::BaseBehaviour {
    COMPONENT(RaidBattleResultView)
public:
    void OnStart() override;

private:
    void Initialize(const CoreManager::Raid::RaidBattleResultModel& model);
    void OnClickNext();

    Engine::Ref<RaidBackground> background;
    Engine::Ref<Engine::Label> title, damagePoint, boostPoint, totalPoint;
    Engine::Ref<Engine::Button> nextButton, maskButton;
    Engine::Ref<Engine::SceneObject> winEffect;
    InputLock m_input; // taken when the player leaves
};

} // namespace Gui::Raid
