#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class DeckTrendView;
}

namespace Gui::Quest {

// The characters that players use most against an event's boss.
class QuestBossTrendView : public Core::BaseBehaviour {
    COMPONENT(QuestBossTrendView)
public:
    void OnCreated() override;
    void Open();
    void Close();

private:
    Engine::Ref<DeckTrendView> m_trend;
};

} // namespace Gui::Quest
