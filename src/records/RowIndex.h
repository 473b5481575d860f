#pragma once

#include "engine/Ptr.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace Core {

// The key and position of a row. It is not part of the template below, so that the sorting code is generated
// only once instead of for each table.
struct RowPlace {
    int64_t Key;
    size_t Index;
    friend auto operator<=>(const RowPlace&, const RowPlace&) = default;
};

// Finds the rows of a master table by a key of one or two numbers. Several rows may have the same key.
// Returned rows keep the whole bundle alive.
template <class Row> class RowIndex {
public:
    RowIndex() = default;
    template <class Bundle, class KeyOf>
    RowIndex(const Engine::Ptr<const Bundle>& bundle, const std::vector<Row>& rows, KeyOf keyOf)
        : m_owner(bundle.Shared()), m_rows(&rows) {
        m_places.reserve(rows.size());
        for (const Row& row : rows) m_places.push_back({keyOf(row), m_places.size()});
        std::sort(m_places.begin(), m_places.end());
    }

    static constexpr int64_t Key(int32_t first, int32_t second) {
        return static_cast<int64_t>(first) << 32 | static_cast<uint32_t>(second);
    }

    Engine::Ptr<const Row> First(int64_t key) const {
        const auto found = Find(key);
        return found != m_places.end() && found->Key == key ? At(found->Index) : nullptr;
    }

    // Returns all rows with this key, in table order.
    std::vector<Engine::Ptr<const Row>> All(int64_t key) const {
        std::vector<Engine::Ptr<const Row>> rows;
        for (auto found = Find(key); found != m_places.end() && found->Key == key; ++found)
            rows.push_back(At(found->Index));
        return rows;
    }

    // Returns all rows with any of these keys, without duplicates and in table order.
    template <class Keys> std::vector<Engine::Ptr<const Row>> AllOfAny(const Keys& keys) const {
        std::vector<size_t> indices;
        for (const int64_t key : keys)
            for (auto found = Find(key); found != m_places.end() && found->Key == key; ++found)
                indices.push_back(found->Index);
        std::sort(indices.begin(), indices.end());
        indices.erase(std::unique(indices.begin(), indices.end()), indices.end());
        std::vector<Engine::Ptr<const Row>> rows;
        for (const size_t index : indices) rows.push_back(At(index));
        return rows;
    }

private:
    auto Find(int64_t key) const {
        return std::lower_bound(m_places.begin(), m_places.end(), RowPlace{key, 0});
    }
    Engine::Ptr<const Row> At(size_t index) const {
        return std::shared_ptr<const Row>(m_owner, &(*m_rows)[index]);
    }

    std::shared_ptr<const void> m_owner;
    const std::vector<Row>* m_rows = nullptr;
    std::vector<RowPlace> m_places;
};

} // namespace Core
