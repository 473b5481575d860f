#pragma once

#include "features/adventure/AdventureManager.h"
#include "features/adventure/list/AdvListModel.h"
#include "features/quest/QuestManager.h"

namespace Gui::ScenarioList {

// Every story that the player has seen, each on one of three tabs: the main story with the prologue before
// it, events, and what else was told on the way.
class AdvLists {
public:
    using Rows = std::vector<AdvListModel>;

    AdvLists(); // from what the managers hold now

    const Rows& Of(AdvCategory category) const { return m_rows[static_cast<size_t>(category)]; }

private:
    using Additional = CoreManager::Adventure::AdventureManager::Adventures;
    using Details = std::vector<AdvDetailListModel>;

    // Takes the additional stories that belong there.
    Rows GetQuestAdvList(Core::QuestCategory category, AdvCategory tab, Additional& additional) const;
    Rows CreateOpeningAdvList(const Additional& additional) const;
    static AdvListModel GetTutorialAdvs();

    void Add(Details& details, const CoreManager::Adventure::UserAdventureModel& story) const;
    Rows Group(const Details& details, AdvCategory tab) const;

    const CoreManager::Quest::QuestManager& m_quests;
    std::array<Rows, 3> m_rows;
};

} // namespace Gui::ScenarioList
