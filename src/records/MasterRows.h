#pragma once

#include "engine/Ptr.h"

#include <vector>

namespace Core {

// These functions search a bundle's tables. Returned rows keep the bundle alive. A null bundle has no rows.

// Returns the first row that fits, or null.
template <class Bundle, class Row, class Fits> Engine::Ptr<const Row>
FirstRow(const Engine::Ptr<const Bundle>& bundle, const std::vector<Row> Bundle::*table, Fits fits) {
    if (!bundle) return nullptr;
    for (const Row& row : (*bundle).*table)
        if (fits(row)) return {bundle, &row};
    return nullptr;
}

// Returns all rows that fit, in table order.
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
