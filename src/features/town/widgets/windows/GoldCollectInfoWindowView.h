#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Town {

// Shows how long the town has produced silver, up to an hour. The gauge changes colour after a full hour, and
// again when the stock is full.
class CollectGoldGaugeView : public Core::BaseBehaviour {
    COMPONENT(CollectGoldGaugeView)
public:
    void UpdateGauge(int32_t seconds, int32_t collectable, int32_t stock);

private:
    std::vector<Engine::Ref<Engine::Image>> m_segments;
    Engine::Colour m_blue{0.36f, 0.72f, 0.91f, 1}, m_green{0.43f, 0.73f, 0.35f, 1},
        m_orange{0.97f, 0.7f, 0.23f, 1};
};

// Shows the silver that can be collected in the town and where it comes from, with a button to collect it.
class GoldCollectInfoWindowView : public Core::BaseBehaviour {
    COMPONENT(GoldCollectInfoWindowView)
public:
    // executeCollect sends the request, and has to call UpdateCollectGoldExecute(false) at the end.
    void Open(Callback executeCollect, Callback openComplete = {}, Callback closeComplete = {});
    void Close();
    bool IsOpened() const { return m_isOpened; }

    void Refresh(); // updates the amounts; does nothing while closed
    void UpdateCollectGoldExecute(bool isExecute);

    void OnCreated() override;

private:
    void ShowExecuteButton();

    Engine::Ref<Engine::Image> m_facilityIcon, m_collectAmountRateGauge;
    Engine::Ref<Engine::Label> m_collectRemainTime, m_collectAmount, m_facilityCollectAmount,
        m_userLevelBonusAmount, m_userTownPopulationBonusAmount, m_facilityStockAmount;
    Engine::Ref<Engine::Button> m_closeButton, m_executeButton;
    AssetSlot<Engine::Picture> m_icon{*this};
    Callback m_executeCollectCallback, m_closeCompleteCallback;
    bool m_isOpened = false;
    bool m_isCollectGoldExecute = false;
};

} // namespace Gui::Town
