#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Gui {

// Somebody who stands about on a screen. It brings life into the figure on its own object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    // Whoever stands there stays until the new one has come. One that did not come is asked for again.
    void Show(int32_t characterAssetName, const UnloadListAction& addUnloadList);
    void ShowLeader(const UnloadListAction& addUnloadList); // the player's own

private:
    int32_t m_awaited = 0; // who was asked for last
    int32_t m_present = 0;
};

} // namespace Gui
