#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::BattlePass {

class BattlePassView;

// The battle pass screen. It reloads the pass when the player comes back from the shop.
class BattlePassContext : public ScreenContext<BattlePassContext> {
    COMPONENT(BattlePassContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BATTLE_PASS;
    static constexpr auto Point = MoveScenePoint::BattlePass;

    void StartCommand() override;
    void ActiveScene(bool isActive) override;

private:
    Engine::Ref<BattlePassView> m_view;
};

} // namespace Gui::BattlePass
