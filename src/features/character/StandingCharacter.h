#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Gui {

// Somebody who stands about on a screen. It brings life into the figure on its own object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    // Whoever stands there stays until the new one has come.
    void Show(int32_t characterAssetName, const UnloadListAction& addUnloadList);

private:
    int32_t m_asset = 0; // who was asked for last
};

} // namespace Gui
