#pragma once

// The game does not use this file yet.

#include <algorithm>
#include <vector>

namespace Core {

struct CollectionUtils {
    template <class Collection> static bool IsNullOrEmpty(const Collection& collection) {
        return std::empty(collection);
    }

    // Returns the first element for each key, in their original order.
    template <class T, class KeySelector>
    static std::vector<T> Distinct(const std::vector<T>& source, KeySelector keySelector) {
        std::vector<std::decay_t<decltype(keySelector(source.front()))>> seen; // keys, sorted
        std::vector<T> distinct;
        for (const T& element : source) {
            auto key = keySelector(element);
            const auto place = std::ranges::lower_bound(seen, key);
            if (place != seen.end() && *place == key) continue;
            seen.insert(place, std::move(key));
            distinct.push_back(element);
        }
        return distinct;
    }
};

} // namespace Core
