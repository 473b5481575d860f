#include "ui/lists/ListBackground.h"

#include "engine/stage/SceneObject.h"
#include "ui/lists/EndlessList.h"

namespace Gui {

COMPONENT_TYPE(ListBackground, Engine::Component, FIELD("lists", m_lists));

float ListBackground::RoomLeft() const {
    for (const Engine::Ref<EndlessList>& list : m_lists)
        if (list->Host().IsActive() && list->RowCount() > 0)
            return std::max(list->Host().Size().Y - list->Height(), 0.0f);
    return 0;
}

void ListBackground::OnLateUpdate() {
    const float room = RoomLeft();
    if (room == m_roomLeft) return;
    m_roomLeft = room;
    Host().SetOffsets(/*min=*/{0, room}, /*max=*/{0, 0});
}

} // namespace Gui
