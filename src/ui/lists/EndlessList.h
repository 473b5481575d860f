#pragma once

#include "ui/lists/InfiniteScroll.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Gui {

// A list of any length, as the part EndlessList makes it. Its owner says how many rows there are, and fills a
// cell whenever it shows another one:
//
//     m_list->Show<RankingRow>(users.size(), [this](RankingRow& cell, size_t row) { cell.Show(users[row]);
//     });
//
// The player stays where they were, as far as there are rows. A list of something else begins at its top:
// call GoTo(0) before.
class EndlessList : public Engine::Component {
    COMPONENT(EndlessList)
public:
    // Cell is a component on the part's Line, which is a ScrollItemHandler, or below it.
    template <class Cell> void Show(size_t rows, std::function<void(Cell& cell, size_t row)> fill) {
        m_fill = [fill = std::move(fill)](Engine::SceneObject& line, int32_t row) {
            fill(*line.GetComponentBelow<Cell>(true), static_cast<size_t>(row));
        };
        Refill(rows);
    }
    // The same for tiles, as many in a row as the Line holds. The places behind the last one are hidden.
    template <class Tile> void ShowTiles(size_t tiles, std::function<void(Tile& tile, size_t index)> fill) {
        const size_t inARow = m_content->ItemPrototype().GetComponentsBelow<Tile>(true).size();
        m_fill = [=, fill = std::move(fill)](Engine::SceneObject& line, int32_t row) {
            size_t index = static_cast<size_t>(row) * inARow;
            for (const Engine::Ref<Tile>& tile : line.GetComponentsBelow<Tile>(true)) {
                tile->Host().SetActive(index < tiles);
                if (index < tiles) fill(*tile, index);
                ++index;
            }
        };
        Refill((tiles + inARow - 1) / inARow);
    }
    void Refill();            // what the rows in sight say has changed
    void Refill(size_t rows); // and how many there are

    void GoTo(int32_t row);    // so that it stands at the top, as far as the list goes
    void GlideTo(int32_t row); // the same, gliding there over the last rows; touches wait
    void UseLine(Engine::Ref<Engine::SceneObject> line); // for what is shown next: the cell that is copied
    int32_t RowCount() const;
    float Height() const; // of all its rows

private:
    template <class Visit> void ForEachCell(const Visit& visit);
    void MoveTo(float place);
    float WithinReach(float place) const; // as far as the list goes

    Engine::Ref<InfiniteScroll> m_content;
    std::function<void(Engine::SceneObject& line, int32_t row)> m_fill;
};

} // namespace Gui
