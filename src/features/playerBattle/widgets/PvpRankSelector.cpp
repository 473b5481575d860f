#include "features/playerBattle/widgets/PvpRankSelector.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "texts/PvpMessages.h"

namespace Gui {

COMPONENT_TYPE(PvpRankSelector, Engine::Component, FIELD("text", m_rankText), FIELD("medals", m_rankImages));

using Engine::Format;

namespace {

std::string TextOf(int32_t startRank, int32_t endRank) {
    using namespace MessageConstants;
    if (startRank < 0) return Format(PvpRankSingle, "---");
    if (startRank == endRank) return Format(PvpRankSingle, startRank);
    return endRank == 0 ? Format(PvpRankRangeBottom, startRank) : Format(PvpRankRange, startRank, endRank);
}

} // namespace

void PvpRankSelector::SetRankRange(int32_t startRank, int32_t endRank) {
    const int32_t medal = startRank == endRank ? startRank : 0; // from 1
    bool hasMedal = false;
    for (size_t image = 0; image < m_rankImages.size(); ++image) {
        const bool isShown = static_cast<int32_t>(image) + 1 == medal;
        m_rankImages[image]->SetActive(isShown);
        hasMedal = hasMedal || isShown;
    }
    m_rankText->Host().SetActive(!hasMedal);
    m_rankText->SetText(TextOf(startRank, endRank));
}

} // namespace Gui
