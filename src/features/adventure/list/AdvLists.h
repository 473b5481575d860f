#pragma once

#include "features/adventure/AdventureManager.h"
#include "features/adventure/list/AdvListModel.h"
#include "features/quest/QuestManager.h"

namespace Gui::ScenarioList {

// All stories that the player has seen, on three tabs: the main story including the prologue, events, and the
// remaining additional stories.
class AdvLists {
public:
    using Rows = std::vector<AdvListModel>;

    AdvLists(); // built from the managers' current data

    const Rows& Of(AdvCategory category) const { return m_rows[static_cast<size_t>(category)]; }

private:
    using Additional = CoreManager::Adventure::AdventureManager::Adventures;
    using Details = std::vector<AdvDetailListModel>;

    // Removes the stories that belong on this tab from `additional`.
    Rows GetQuestAdvList(Core::QuestCategory category, AdvCategory tab, Additional& additional) const;
    Rows CreateOpeningAdvList(const Additional& additional) const;
    static AdvListModel GetTutorialAdvs();

    void Add(Details& details, const CoreManager::Adventure::UserAdventureModel& story) const;
    Rows Group(const Details& details, AdvCategory tab) const;

    const CoreManager::Quest::QuestManager& m_quests;
    std::array<Rows, 3> m_rows;
};

} // namespace Gui::ScenarioList
