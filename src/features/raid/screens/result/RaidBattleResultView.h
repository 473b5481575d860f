#pragma once

#include "features/raid/records/RaidBattleRecords.h"
#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class RaidGround;
}

namespace Gui::Raid {

// What a raid battle has brought in damage points. Any touch leads back to the raid.
class RaidBattleResultView : public Core::BaseBehaviour {
    COMPONENT(RaidBattleResultView)
public:
    void OnStart() override;

private:
    void Initialize(const CoreManager::Raid::RaidBattleResultModel& model);
    void OnClickNext();

    Engine::Ref<RaidGround> background;
    Engine::Ref<Engine::Label> title, damagePoint, boostPoint, totalPoint;
    Engine::Ref<Engine::Button> nextButton, maskButton;
    Engine::Ref<Engine::SceneObject> winEffect;
    InputLock m_input; // on the way out
};

} // namespace Gui::Raid
