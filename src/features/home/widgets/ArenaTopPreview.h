#pragma once

#include "features/home/widgets/ContentSelector.h"

namespace Gui {

class ArenaTopButton;

// The choice of battles other than quests. Solo and team raids share one place, and team raids take it if
// they are available.
class ArenaTopPreview : public ContentSelector {
    COMPONENT(ArenaTopPreview)
public:
    // As a popup, it first asks the server what is open. After a battle it is simply shown again.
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
