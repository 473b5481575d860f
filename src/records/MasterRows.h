#pragma once

#include "engine/Ptr.h"

#include <vector>

namespace Core {

// Rows of a bundle's table. They stay for as long as anyone holds them; without a bundle there are none.

// The first one that fits, or a missing one.
template <class Bundle, class Row, class Fits> Engine::Ptr<const Row>
FirstRow(const Engine::Ptr<const Bundle>& bundle, const std::vector<Row> Bundle::*table, Fits fits) {
    if (!bundle) return nullptr;
    for (const Row& row : (*bundle).*table)
        if (fits(row)) return {bundle, &row};
    return nullptr;
}

// All that fit, in the table's order.
template <class Bundle, class Row, class Fits> std::vector<Engine::Ptr<const Row>>
AllRows(const Engine::Ptr<const Bundle>& bundle, const std::vector<Row> Bundle::*table, Fits fits) {
    std::vector<Engine::Ptr<const Row>> rows;
    if (!bundle) return rows;
    for (const Row& row : (*bundle).*table)
        if (fits(row)) rows.push_back({bundle, &row});
    return rows;
}

template <class Bundle, class Row> std::vector<Engine::Ptr<const Row>>
AllRows(const Engine::Ptr<const Bundle>& bundle, const std::vector<Row> Bundle::*table) {
    return AllRows(bundle, table, [](const Row&) { return true; });
}

} // namespace Core
