#pragma once

#include "ui/lists/InfiniteScroll.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Gui {

// A list of any length; scenes include it as the part EndlessList. Its owner provides the number of rows, and
// fills a cell whenever it shows another row:
//
//     m_list->Show<RankingRow>(users.size(),
//                              [this](RankingRow& cell, size_t row) { cell.Show(users[row]); });
//
// A refilled list keeps its scroll position, as far as it has enough rows. To show something else from the
// top, call GoTo(0) first.
class EndlessList : public Engine::Component {
    COMPONENT(EndlessList)
public:
    // Cell is a component on or below the part's Line object, which has a ScrollItemHandler.
    template <class Cell> void Show(size_t rows, std::function<void(Cell& cell, size_t row)> fill) {
        m_fill = [fill = std::move(fill)](Engine::SceneObject& line, int32_t row) {
            fill(*line.GetComponentBelow<Cell>(/*withHidden=*/true), static_cast<size_t>(row));
        };
        Refill(rows);
    }
    // The same for tiles, with as many in a row as Line contains. Unused places in the last row are hidden.
    template <class Tile> void ShowTiles(size_t tiles, std::function<void(Tile& tile, size_t index)> fill) {
        const size_t perRow = m_content->ItemPrototype().GetComponentsBelow<Tile>(/*withHidden=*/true).size();
        m_fill = [=, fill = std::move(fill)](Engine::SceneObject& line, int32_t row) {
            size_t index = static_cast<size_t>(row) * perRow;
            for (const Engine::Ref<Tile>& tile : line.GetComponentsBelow<Tile>(/*withHidden=*/true)) {
                tile->Host().SetActive(index < tiles);
                if (index < tiles) fill(*tile, index);
                ++index;
            }
        };
        Refill((tiles + perRow - 1) / perRow);
    }
    void Refill();            // fills the visible rows again after their content has changed
    void Refill(size_t rows); // the same after the number of rows has changed

    void GoTo(int32_t row);    // scrolls the row to the top, as far as the list goes
    void GlideTo(int32_t row); // the same, but glides over the last rows and blocks touches meanwhile
    void SetCellTemplate(Engine::Ref<Engine::SceneObject> line); // for the next Show
    int32_t RowCount() const;
    float Height() const; // of all its rows

private:
    template <class Visit> void ForEachCell(const Visit& visit);
    void MoveTo(float place);
    float ClampToLength(float place) const;

    Engine::Ref<InfiniteScroll> m_content;
    std::function<void(Engine::SceneObject& line, int32_t row)> m_fill;
};

} // namespace Gui
