#include "features/playerBattle/widgets/PvpRankSelector.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "ui/messages/PvpMessages.h"

namespace Gui {

COMPONENT_TYPE(PvpRankSelector, Engine::Component, FIELD("text", m_text), FIELD("medals", m_medals));

void PvpRankSelector::SetRank(int32_t rank) {
    for (size_t medal = 0; medal < m_medals.size(); ++medal)
        m_medals[medal]->SetActive(rank == static_cast<int32_t>(medal) + 1);
    m_text->SetText(rank < 0 ? "---" : Engine::Format(MessageConstants::PvpRankSingle, rank));
}

} // namespace Gui
