#pragma once

#include "ui/lists/InfiniteScroll.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Gui {

// A list of any length, as the part EndlessList makes it. Its owner says how many rows there are, and fills a
// cell whenever it shows another one:
//
//     m_list->Show<RankingRow>(users.size(), [this](RankingRow& cell, int32_t row) { cell.Show(User(row));
//     });
class EndlessList : public Engine::Component {
    COMPONENT(EndlessList)
public:
    // From the top. Cell is the class that stands on the part's Line.
    template <class Cell> void Show(size_t rows, std::function<void(Cell& cell, int32_t row)> fill) {
        ShowRows(static_cast<int32_t>(rows), [fill = std::move(fill)](ScrollItemHandler& cell, int32_t row) {
            fill(static_cast<Cell&>(cell), row);
        });
    }
    void Refill(); // what the rows in sight say has changed, but not how many there are

    void GoTo(int32_t row); // so that it stands at the top, as far as the list goes
    int32_t RowCount() const;

private:
    using Fill = std::function<void(ScrollItemHandler& cell, int32_t row)>;
    void ShowRows(int32_t count, Fill fill);
    template <class Visit> void ForEachCell(const Visit& visit);

    Engine::Ref<InfiniteScroll> m_content;
    Fill m_fill;
};

} // namespace Gui
