#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class DeckTrendView;
}

namespace Gui::Pvp {

// Whom those who take part in the contest take along.
class PvpTrendView : public Core::BaseBehaviour {
    COMPONENT(PvpTrendView)
public:
    void OnCreated() override;
    void Open(); // the summary has been asked for
    void Close();

private:
    Engine::Ref<DeckTrendView> m_trend;
};

} // namespace Gui::Pvp
