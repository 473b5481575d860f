#pragma once

#include "features/home/widgets/ContentSelector.h"

namespace Gui {

class ArenaTopButton;

// The battles beside the quests. Raids alone and in teams share a place: those in teams take it when there
// are both.
class ArenaTopPreview : public ContentSelector {
    COMPONENT(ArenaTopPreview)
public:
    // As a popup, it asks the server first what is open; on the way back from a battle it just stands there.
    void OpenArenaTop(bool isPopup);

    void OnCreated() override;

protected:
    void UpdateCountDown() override;

private:
    void UpdateArenaData();
    void UpdateArenaDataFinished(bool isPopup);
    void UpdateButtonStatus();

    Engine::Ref<ArenaTopButton> m_pvp1Button, m_pvp3Button, m_raidButton, m_groupRaidButton;
};

} // namespace Gui
