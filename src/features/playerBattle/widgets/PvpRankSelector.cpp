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
    if (endRank == 0) return Format(PvpRankRangeBottom, startRank);
    return Format(PvpRankRange, startRank, endRank);
}

} // namespace

void PvpRankSelector::SetRankRange(int32_t startRank, int32_t endRank) {
    const int32_t medalRank = startRank == endRank ? startRank : 0; // a range of places has no medal
    bool hasMedal = false;
    for (size_t i = 0; i < m_rankImages.size(); ++i) {
        const bool isShown = static_cast<int32_t>(i) + 1 == medalRank;
        m_rankImages[i]->SetActive(isShown);
        hasMedal = hasMedal || isShown;
    }
    m_rankText->Host().SetActive(!hasMedal);
    m_rankText->SetText(TextOf(startRank, endRank));
}

} // namespace Gui
