#include "startup/title/TitleVideoPlayView.h"

#include "engine/Log.h"

namespace Gui {

COMPONENT_TYPE(TitleVideoPlayView, Core::BaseBehaviour, OPTIONAL_FIELD("film", m_loadVideoPath));

void TitleVideoPlayView::Play(const Callback& endCallback) const {
    if (!m_loadVideoPath.empty()) Engine::Log::Warning("Video Play ResourceLoad Error: " + m_loadVideoPath);
    endCallback();
}

} // namespace Gui
