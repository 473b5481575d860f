#pragma once

#include "engine/text/Format.h"
#include "framework/ListUtils.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Core {

enum class SplitOptions { None, RemoveEmptyEntries };

// Functions for arrays. They don't change their arguments, but return new arrays.
struct ArrayExtensions {
    template <class T> static std::vector<T> Shuffle(const std::vector<T>& array) {
        return ListUtils::PickAtRandom(array, static_cast<int32_t>(array.size()));
    }

    template <class T> static std::vector<T> Append(std::vector<T> array1, const std::vector<T>& array2) {
        array1.insert(array1.end(), array2.begin(), array2.end());
        return array1;
    }
    // Null isn't appended.
    template <class T> static std::vector<T> Append(std::vector<T> array, const T& data) {
        if constexpr (requires { data == nullptr; })
            if (data == nullptr) return array;
        array.push_back(data);
        return array;
    }

    // Returns an unchanged copy if there is no such index.
    template <class T> static std::vector<T> RemoveAt(std::vector<T> array, int32_t index) {
        if (index >= 0 && index < static_cast<int32_t>(array.size())) array.erase(array.begin() + index);
        return array;
    }
    // Returns the index of the first equal element, or -1.
    template <class T> static int32_t Find(const std::vector<T>& array, const T& val) {
        const auto place = std::ranges::find(array, val);
        return place == array.end() ? -1 : static_cast<int32_t>(place - array.begin());
    }
    // Returns at most `count` elements, starting at the index.
    template <class T>
    static std::vector<T> GetRange(const std::vector<T>& array, int32_t index, int32_t count) {
        const auto size = static_cast<int64_t>(array.size());
        const int64_t first = std::clamp<int64_t>(index, 0, size);
        const int64_t last = std::clamp<int64_t>(first + count, first, size);
        return std::vector<T>(array.begin() + first, array.begin() + last);
    }

    template <class T> static std::string Join(const std::vector<T>& array, std::string_view sepr) {
        std::string text;
        for (size_t index = 0; index < array.size(); ++index) {
            if (index > 0) text += sepr;
            text += Engine::FormatValue(array[index]).ToString();
        }
        return text;
    }
    static std::vector<std::string> Split(std::string_view str, std::string_view sepr,
                                          SplitOptions options = SplitOptions::None) {
        std::vector<std::string> parts;
        while (true) {
            const size_t end = sepr.empty() ? std::string_view::npos : str.find(sepr);
            const std::string_view part = str.substr(0, end);
            if (!part.empty() || options == SplitOptions::None) parts.emplace_back(part);
            if (end == std::string_view::npos) return parts;
            str.remove_prefix(end + sepr.size());
        }
    }
    template <class Converter> static auto Split(std::string_view str, Converter converter,
                                                 std::string_view sepr,
                                                 SplitOptions options = SplitOptions::None) {
        std::vector<std::decay_t<decltype(converter(std::string()))>> converted;
        for (const std::string& part : Split(str, sepr, options)) converted.push_back(converter(part));
        return converted;
    }

    // The action takes an element, or an element and its index.
    template <class T, class Action> static void ForEach(const std::vector<T>& array, Action action) {
        for (size_t index = 0; index < array.size(); ++index) {
            if constexpr (std::is_invocable_v<Action, const T&, int32_t>)
                action(array[index], static_cast<int32_t>(index));
            else
                action(array[index]);
        }
    }
};

} // namespace Core
