#include "features/deck/widgets/PvpBaseDeckView.h"

#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/BarrackConfig.h"
#include "features/deck/widgets/BarrackDeckFormationCharacterView.h"

namespace Gui {

COMPONENT_TYPE(PvpBaseDeckView, Core::BaseBehaviour, FIELD("name", m_deckName),
               FIELD("power", m_totalFightPower), FIELD("class", m_deckClass),
               FIELD("members", m_deckItemHandlers));

void PvpBaseDeckView::SetOpenDetailCallback(std::function<void(const UserCharacter& character)> callback) {
    for (const auto& cell : m_deckItemHandlers) cell->SetOpenDetailCallback(callback);
}

void PvpBaseDeckView::SetDeckParams(const DeckModel& deck, const std::string& deckName,
                                    const UnloadListAction& addUnloadList) {
    // Another player's deck for a battle in rounds contains one party per round. Show only the first.
    DeckModel party = deck;
    if (party.DeckCharacters.size() > m_deckItemHandlers.size())
        party.DeckCharacters.resize(m_deckItemHandlers.size());
    m_members.clear();
    for (const auto& member : party.DeckCharacters) m_members.push_back(member->Character);
    m_members.resize(m_deckItemHandlers.size()); // null for free places
    for (size_t i = 0; i < m_members.size(); ++i)
        m_deckItemHandlers[i]->SetStageDeckMemberData(m_members[i], addUnloadList);
    const int32_t power = party.TotalStatus();
    m_deckName->SetText(deckName);
    m_totalFightPower->SetText(std::to_string(power));
    m_deckClass->Host().SetActive(true);
    m_deckClass->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(ImageResourcesPathConstants::DeckTotalPowerClassIcon_Path,
                       CoreManager::Deck::BarrackConfig::GetDeckTotalPowerClassType(power))));
}

void PvpBaseDeckView::SetAllEmptyDeckParams(const std::string& deckName) {
    m_members.clear();
    for (const auto& cell : m_deckItemHandlers) cell->SetBlankMemberData();
    m_deckName->SetText(deckName);
    m_totalFightPower->SetText("0");
    m_deckClass->Host().SetActive(false);
}

void PvpBaseDeckView::MarkMembers(const Marker& mark) const {
    for (size_t i = 0; i < m_members.size(); ++i)
        if (m_members[i] && m_members[i]->MainMaster)
            mark(m_members[i], m_deckItemHandlers[i]->GetIconHandler());
}

} // namespace Gui
