#pragma once

#include "engine/text/DateTime.h"
#include "features/playerBattle/widgets/RankingListView.h"

#include <optional>

namespace Gui {

class UITabButtonController;

// A tab of a ranking, and the list behind it.
struct RankingTab {
    using Answer = std::function<void(std::vector<RankingRow> rows)>;

    std::function<void(Answer answer)> Ask;     // for the list, once; a failure answers nobody
    bool GoesToPlayer = false;                  // the list begins there
    std::function<bool()> MayOpen;              // missing: always. It tells the player why not
    std::function<void(bool isShown)> ShowPage; // what stands there in place of a list
};

// Rankings behind tabs (the part ranking/Ranking, which has one button for each).
//
//     m_ranking->Initialize({.AddUnloadList = ..., .OpenDeck = ...}, {{.Ask = ...}, {.Ask = ...}});
//     m_ranking->Open([this] { ... the first list is there, the screen can show itself ... });
//
// Initializing it again keeps the lists that are known.
class RankingView : public Core::BaseBehaviour {
    COMPONENT(RankingView)
public:
    void Initialize(RankingActions actions, std::vector<RankingTab> tabs);
    void Open(Callback opened, bool isFinal = false); // whether nobody will win points any more
    void Forget();                                    // what has been asked for: it is another contest

private:
    struct List {
        std::vector<RankingRow> Rows;
        Engine::DateTime Date; // when it was asked for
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
