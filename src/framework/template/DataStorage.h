#pragma once

// The game does not use this file yet.

#include <algorithm>
#include <cstddef>
#include <list>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace Core {

// Values under pairs of keys. Once the limit is reached, a new value replaces the least recently used one.
template <class TK1, class TK2, class TD> class DataStorage {
public:
    explicit DataStorage(int32_t registableCountMax = 0) // 0 or less: no limit
        : registableCountMax(static_cast<size_t>(std::max(registableCountMax, 0))) {}

    bool IsExist(const TK1& key1, const TK2& key2) const { return storage.contains({key1, key2}); }
    std::optional<TD> Get(const TK1& key1, const TK2& key2) {
        const auto found = storage.find({key1, key2});
        if (found == storage.end()) return {};
        Touch(found->first);
        return found->second;
    }
    std::vector<TD> Get(const TK1& key1) const {
        std::vector<TD> values;
        for (const auto& [keys, value] : storage)
            if (keys.first == key1) values.push_back(value);
        return values;
    }

    void Set(const TK1& key1, const TK2& key2, TD data) {
        if (!IsExist(key1, key2) && registableCountMax > 0 && orderList.size() >= registableCountMax)
            Remove(orderList.front().first, orderList.front().second);
        storage[{key1, key2}] = std::move(data);
        Touch({key1, key2});
    }
    void Remove(TK1 key1, TK2 key2) {
        storage.erase({key1, key2});
        orderList.remove({key1, key2});
    }
    void Clear() {
        storage.clear();
        orderList.clear();
    }

private:
    using Keys = std::pair<TK1, TK2>;

    void Touch(const Keys& keys) {
        if (registableCountMax == 0) return;
        orderList.remove(keys);
        orderList.push_back(keys);
    }

    size_t registableCountMax;
    std::map<Keys, TD> storage;
    std::list<Keys> orderList; // least recently used first
};

using ImageCollection = DataStorage<int32_t, int32_t, std::string>;

} // namespace Core
