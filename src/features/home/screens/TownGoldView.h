#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Town {
class CollectGoldGaugeView;
class GoldCollectInfoWindowView;
} // namespace Gui::Town

namespace Gui {

// Shows the silver (gold in the code) that the town has produced, with the button to collect it.
class TownGoldView : public Core::BaseBehaviour {
    COMPONENT(TownGoldView)
public:
    void SetCollectGoldLabel(); // and the values in the open window

    void OnCreated() override;

private:
    void OnClickOpenCollectGold();
    void ExecuteCollectGold();
    static Town::GoldCollectInfoWindowView& Window();

    Engine::Ref<Engine::Button> m_collectGoldButton;
    Engine::Ref<Engine::Label> m_collectRemainTime, m_collectAmount;
    Engine::Ref<Town::CollectGoldGaugeView> m_collectRemainGauge;
};

} // namespace Gui
