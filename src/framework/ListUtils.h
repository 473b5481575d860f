#pragma once

#include "engine/Log.h"
#include "engine/Random.h"

#include <algorithm>
#include <numeric>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace Core {

// Helpers for lists. Taking an element from an empty list returns an empty value and logs an error.
struct ListUtils {
    template <class T> static bool IsNullOrEmpty(const std::vector<T>& list) { return list.empty(); }

    template <class T> static void AddToNotDuplicate(std::vector<T>& list, const T& t) {
        if (std::ranges::find(list, t) == list.end()) list.push_back(t);
    }
    // Keeps the first of equal elements.
    template <class T> static void RemoveDuplicate(std::vector<T>& list) {
        std::vector<T> distinct;
        for (const T& element : list) AddToNotDuplicate(distinct, element);
        list = std::move(distinct);
    }

    // Shuffles in place, by swapping each element with a random one.
    template <class T> static std::vector<T>& Shuffle(std::vector<T>& list) {
        for (size_t index = 0; index < list.size(); ++index) std::swap(list[index], list[RandomIndex(list)]);
        return list;
    }

    // Returns an element and removes the first one that equals it, which may be an earlier one.
    template <class T> static T GetAndRemove(std::vector<T>& list, int32_t targetNo) {
        const auto count = static_cast<int32_t>(list.size());
        if (targetNo < 0 || targetNo >= count) {
            Engine::Log::Error("Over range!(ListCount : " + std::to_string(count) +
                               ", No : " + std::to_string(targetNo) + ")");
            return {};
        }
        const T taken = list[static_cast<size_t>(targetNo)];
        list.erase(std::ranges::find(list, taken));
        return taken;
    }
    template <class T> static T Pop(std::vector<T>& list) {
        return GetAndRemove(list, static_cast<int32_t>(list.size()) - 1);
    }
    template <class T> static T Dequeue(std::vector<T>& list) { return GetAndRemove(list, 0); }

    template <class T> static T GetAtRandom(const std::vector<T>& list) {
        if (!list.empty()) return list[RandomIndex(list)];
        Engine::Log::Error("List is empty!");
        return {};
    }
    template <class T> static T GetAndRemoveAtRandom(std::vector<T>& list) {
        const T taken = GetAtRandom(list);
        if (const auto place = std::ranges::find(list, taken); place != list.end()) list.erase(place);
        return taken;
    }

    // Picks count elements, none of them twice, in the order drawn. Returns the whole list if it has fewer.
    template <class T> static std::vector<T> PickAtRandom(const std::vector<T>& list, int32_t count) {
        if (static_cast<int32_t>(list.size()) < count) return list;
        std::vector<T> remaining = list;
        std::vector<T> picked;
        for (int32_t draw = 0; draw < count; ++draw) {
            const auto place = remaining.begin() + static_cast<std::ptrdiff_t>(RandomIndex(remaining));
            picked.push_back(std::move(*place));
            remaining.erase(place);
        }
        return picked;
    }
    template <class T> static T PickAtRandom(const std::vector<T>& list) {
        return list.empty() ? T{} : PickAtRandom(list, 1).front();
    }

    // Returns a new list, sorted by the key that keyOf returns for each element; it is called once per
    // element. Elements with equal keys keep their order, even when descending.
    template <class T, class KeyOf>
    static std::vector<T> OrderBy(const std::vector<T>& list, bool isDescending, KeyOf keyOf) {
        using Key = std::decay_t<std::invoke_result_t<KeyOf, const T&>>;
        std::vector<std::pair<Key, const T*>> entries;
        entries.reserve(list.size());
        for (const T& element : list) entries.emplace_back(keyOf(element), &element);
        std::ranges::stable_sort(entries, [isDescending](const auto& a, const auto& b) {
            return isDescending ? b.first < a.first : a.first < b.first;
        });
        std::vector<T> ordered;
        ordered.reserve(entries.size());
        for (const auto& [key, element] : entries) ordered.push_back(*element);
        return ordered;
    }

    // Returns a new list with the same elements.
    template <class T> static std::vector<T> DeepCopy(const std::vector<T>& list) { return list; }

    // Returns length different numbers from 0 to max - 1 in random order, or all if there are fewer.
    static std::vector<int32_t> UniqRandAry(int32_t max, int32_t length) {
        std::vector<int32_t> numbers(static_cast<size_t>(std::max(max, 0)));
        std::iota(numbers.begin(), numbers.end(), 0);
        return PickAtRandom(numbers, std::clamp(length, 0, std::max(max, 0)));
    }

private:
    template <class T> static size_t RandomIndex(const std::vector<T>& list) {
        return static_cast<size_t>(Engine::Random::Integer(0, static_cast<int32_t>(list.size())));
    }
};

} // namespace Core
