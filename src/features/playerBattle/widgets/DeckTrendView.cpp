#include "features/playerBattle/widgets/DeckTrendView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/playerBattle/widgets/PvpRankSelector.h"
#include "framework/LibraryManager.h"
#include "ui/buttons/UITabButtonController.h"

#include <array>

namespace Gui {

COMPONENT_TYPE(PvpTrendItemHandler, Core::BaseBehaviour, FIELD("rank", m_rank),
               FIELD("nickname", m_positionText), FIELD("name", m_nameText), FIELD("rate", m_useRateText),
               FIELD("icon", m_icon));
COMPONENT_TYPE(DeckTrendView, Core::BaseBehaviour, FIELD("tabs", m_tabController),
               FIELD("rows", m_trendItemList), FIELD("empty", m_empty));

void PvpTrendItemHandler::SetItemData(
    const CoreManager::PlayerBattle::PlayerBattleSummaryCharacterModel& model, int32_t rank,
    const DeckTrendActions& actions) {
    constexpr float lowestRate = 0.1f; // in percent
    const auto row =
        Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(model.CharacterId);
    const bool isShown = row && model.Rate >= lowestRate;
    Host().SetActive(isShown);
    if (!isShown) return;
    m_icon->SetCharacterInfo(row, actions.AddUnloadList,
                             [open = actions.OpenCharacterDetail, id = row->CharacterId] { open(id); });
    m_positionText->SetText(row->Nickname);
    m_nameText->SetText(row->CharacterName);
    m_useRateText->SetText(Engine::Format("{0:0.0}%", model.Rate));
    m_rank->SetRank(rank);
}

void DeckTrendView::Initialize(DeckTrendActions actions) {
    m_actions = std::move(actions);
    for (size_t tab = 0; tab < m_tabController->TabButtons().size(); ++tab)
        Listen(m_tabController->TabButtons()[tab], [this, tab] { Show(tab); });
}

void DeckTrendView::Show(size_t tab) {
    using enum DeckTrendActions::FilterType;
    constexpr std::array filters{NONE, FRONT, MIDDLE, BACK}; // in the order of the tabs
    m_tabController->OnClickTabButton(m_tabController->TabButtons().at(tab)->Host().Name());
    const DeckTrendActions::Characters characters = m_actions.Get(filters.at(tab));
    for (size_t i = 0; i < m_trendItemList.size(); ++i) {
        if (i < characters.size())
            m_trendItemList[i]->SetItemData(*characters[i], static_cast<int32_t>(i) + 1, m_actions);
        else
            m_trendItemList[i]->SetEmptyData();
    }
    m_empty->SetActive(characters.empty());
}

} // namespace Gui
