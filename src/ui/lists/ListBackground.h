#pragma once

#include "engine/stage/Component.h"

#include <vector>

namespace Gui {

class EndlessList;

// Makes the panel behind a list end at the list's last row. The panel must be the first child and fill the
// whole area. Behind an empty list it keeps its full size, for the message that is shown instead. If several
// lists share the place, the visible one counts.
//
//     - {name: Ground, anchor: stretch,
//        with: {Image: {sprite: ui/panel}, ListBackground: {lists: [../Characters]}}}
class ListBackground : public Engine::Component {
    COMPONENT(ListBackground)
public:
    void OnLateUpdate() override;

private:
    float RoomLeft() const; // below the last row

    std::vector<Engine::Ref<EndlessList>> m_lists;
    float m_roomLeft = 0;
};

} // namespace Gui
