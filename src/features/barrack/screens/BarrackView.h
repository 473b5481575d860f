#pragma once

#include "features/deck/screens/DeckSettingOrder.h"
#include "framework/GameBaseView.h"

namespace Gui::Barrack {

class BarrackDeckFormationView;
class BarrackDeckSettingView;

// The pages of the barrack, and how they give way to each other.
class BarrackView : public Core::GameBaseView {
    COMPONENT(BarrackView)
public:
    void OpenBarrackTop();

    void OpenDeckFormation(const DeckSettingOrder& order);
    void OpenBossEventDeckFormation(const DeckSettingOrder& order);
    void OpenMultiDeckFormation(const DeckSettingOrder& order);

private:
    Engine::Ref<BarrackDeckFormationView> m_deckFormationView;
    Engine::Ref<BarrackDeckSettingView> m_deckSettingView, multiDeckSettingView,
        bossEventMultiDeckSettingView;
};

} // namespace Gui::Barrack
