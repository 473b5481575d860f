#pragma once

#include <cstddef>
#include <functional>
#include <tuple>

namespace Core {

template <class T1, class T2 = T1> struct Pair {
    T1 v1{};
    T2 v2{};
};

template <class T1, class T2 = T1, class T3 = T1> struct Triplets {
    T1 v1{};
    T2 v2{};
    T3 v3{};
};

template <class... Items> using Tuple = std::tuple<Items...>;

struct TupleHelper {
    // Returns 0 if both are null, 1 if one is, 2 if neither is.
    template <class T> static int TriEquals(const T* a, const T* b) { return (a ? 1 : 0) + (b ? 1 : 0); }
};

} // namespace Core
