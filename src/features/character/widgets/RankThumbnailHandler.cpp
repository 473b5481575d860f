#include "features/character/widgets/RankThumbnailHandler.h"

#include "engine/stage/SceneObject.h"
#include "ui/buttons/ImageToggleViewHandler.h"

namespace Gui {

COMPONENT_TYPE(RankThumbnailHandler, Core::BaseBehaviour, FIELD("marks", m_rankImages));

void RankThumbnailHandler::SetRank(int32_t awakenings, int32_t possible) {
    for (int32_t index = 0; index < std::ssize(m_rankImages); ++index) {
        ImageToggleViewHandler& mark = *m_rankImages[static_cast<size_t>(index)];
        mark.Host().SetActive(index < possible);
        mark.ActiveToggle(index < awakenings);
    }
}

} // namespace Gui
