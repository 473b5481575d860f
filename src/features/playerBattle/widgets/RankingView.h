#pragma once

#include "engine/text/DateTime.h"
#include "features/playerBattle/widgets/RankingListView.h"

#include <optional>

namespace Gui {

class UITabButtonController;

// A tab of a ranking, and the list behind it.
struct RankingTab {
    using RowsCallback = std::function<void(std::vector<RankingRow> rows)>;

    std::function<void(RowsCallback answer)> Ask; // requests the list, once; no answer on failure
    bool ScrollsToPlayer = false;                 // the list scrolls to the player's row
    std::function<bool()> MayOpen;                // null: always. If not, it tells the player why
    std::function<void(bool isShown)> ShowPage;   // shows or hides a page used instead of a list
};

// A ranking with several tabs (the part ranking/Ranking, which has a button for each).
//
//     m_ranking->Initialize({.AddUnloadList = ..., .OpenDeck = ...}, {{.Ask = ...}, {.Ask = ...}});
//     m_ranking->Open([this] { ... the first list is there, the screen can show itself ... });
//
// Initializing it again keeps the lists received so far.
class RankingView : public Core::BaseBehaviour {
    COMPONENT(RankingView)
public:
    void Initialize(RankingActions actions, std::vector<RankingTab> tabs);
    void Open(Callback opened, bool isFinal = false); // isFinal: no more points can be won
    void Forget();                                    // drops the received lists, for another contest

private:
    struct List {
        std::vector<RankingRow> Rows;
        Engine::DateTime Date; // when it was received
    };

    void Choose(size_t tab);
    void Show(size_t tab);

    Engine::Ref<UITabButtonController> m_tabController;
    Engine::Ref<RankingListView> m_list;
    Engine::Ref<Engine::Label> m_refreshTime;
    std::vector<RankingTab> m_tabs;
    std::vector<std::optional<List>> m_lists; // by tab
    Callback m_opened;
    bool m_isFinal = false;
};

} // namespace Gui
