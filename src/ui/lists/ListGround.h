#pragma once

#include "engine/stage/Component.h"

#include <vector>

namespace Gui {

class EndlessList;

// What lies below a list and ends with its last row: a panel behind everything else on it, as large as there
// is room. An empty list has all of that, for the words that stand there instead. Of several lists in the
// same place the one in sight counts.
//
//     - {name: Ground, anchor: stretch, with: {Image: {sprite: ui/panel}, ListGround: {lists:
//     [../Characters]}}}
class ListGround : public Engine::Component {
    COMPONENT(ListGround)
public:
    void OnLateUpdate() override;

private:
    float RoomLeft() const; // below the last row

    std::vector<Engine::Ref<EndlessList>> m_lists;
    float m_roomLeft = 0;
};

} // namespace Gui
