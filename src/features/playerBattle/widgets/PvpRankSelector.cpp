#include "features/playerBattle/widgets/PvpRankSelector.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "ui/messages/PvpMessages.h"

namespace Gui {

COMPONENT_TYPE(PvpRankSelector, Engine::Component, FIELD("text", m_text), FIELD("medals", m_medals));

void PvpRankSelector::SetRankRange(int32_t start, int32_t end) {
    using namespace MessageConstants;
    for (size_t medal = 0; medal < m_medals.size(); ++medal)
        m_medals[medal]->SetActive(start == end && start == static_cast<int32_t>(medal) + 1);
    m_text->SetText(start < 0      ? "---"
                    : start == end ? Engine::Format(PvpRankSingle, start)
                    : end == 0     ? Engine::Format(PvpRankRangeBottom, start)
                                   : Engine::Format(PvpRankRange, start, end));
}

} // namespace Gui
