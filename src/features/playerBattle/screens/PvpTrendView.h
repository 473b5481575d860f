#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class DeckTrendView;
}

namespace Gui::Pvp {

// Shows the characters that the players in the contest use most.
class PvpTrendView : public Core::BaseBehaviour {
    COMPONENT(PvpTrendView)
public:
    void OnCreated() override;
    void Open(); // once the summary has been received
    void Close();

private:
    Engine::Ref<DeckTrendView> m_trend;
};

} // namespace Gui::Pvp
