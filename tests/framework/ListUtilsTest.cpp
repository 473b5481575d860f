#include "framework/ListUtils.h"

#include "engine/Ptr.h"
#include "framework/ArrayExtensions.h"
#include "framework/CollectionUtils.h"

#include <gtest/gtest.h>

namespace Core {
namespace {

using Numbers = std::vector<int32_t>;

TEST(ListUtilsTest, PopRemovesOnlyTheFirstEqualElement) {
    Numbers list{1, 2, 1};
    EXPECT_EQ(ListUtils::Pop(list), 1);
    EXPECT_EQ(list, (Numbers{2, 1}));
    EXPECT_EQ(ListUtils::Dequeue(list), 2);
    list.clear();
    EXPECT_EQ(ListUtils::Pop(list), 0);
    EXPECT_EQ(ListUtils::GetAndRemoveAtRandom(list), 0);
    Numbers doubled{5, 3, 5, 4, 3};
    ListUtils::RemoveDuplicate(doubled);
    EXPECT_EQ(doubled, (Numbers{5, 3, 4}));
}

TEST(ListUtilsTest, RandomPicksAreDistinct) {
    Engine::Random::Seed(3);
    const Numbers list{1, 2, 3, 4, 5};
    EXPECT_EQ(ListUtils::PickAtRandom(list, 6), list);
    for (Numbers picked : {ListUtils::PickAtRandom(list, 5), ArrayExtensions::Shuffle(list)}) {
        EXPECT_NE(picked, list);
        std::ranges::sort(picked);
        EXPECT_EQ(picked, list);
    }
    Numbers unique = ListUtils::UniqRandAry(3, 5);
    std::ranges::sort(unique);
    EXPECT_EQ(unique, (Numbers{0, 1, 2}));
    Engine::Random::SetNextResults({0.5, 0});
    EXPECT_EQ(ListUtils::PickAtRandom(list, 2), (Numbers{3, 1}));
    Engine::Random::SetNextResults({0.5, 0.5, 0});
    Numbers shuffled{1, 2, 3};
    EXPECT_EQ(ListUtils::Shuffle(shuffled), (Numbers{3, 1, 2}));
}

TEST(ListUtilsTest, SlicesSplitsAndJoinsArrays) {
    const Numbers array{1, 2, 3, 4};
    EXPECT_EQ(ArrayExtensions::GetRange(array, 1, 2), (Numbers{2, 3}));
    EXPECT_EQ(ArrayExtensions::GetRange(array, 3, 9), (Numbers{4}));
    EXPECT_EQ(ArrayExtensions::GetRange(array, 9, 2), Numbers{});
    EXPECT_EQ(ArrayExtensions::RemoveAt(array, 0), (Numbers{2, 3, 4}));
    EXPECT_EQ(ArrayExtensions::RemoveAt(array, -1), array);
    EXPECT_EQ(ArrayExtensions::Find(array, 3), 2);
    EXPECT_EQ(ArrayExtensions::Find(array, 9), -1);
    const std::vector<Engine::Ptr<int>> nobody;
    EXPECT_EQ(ArrayExtensions::Append(nobody, Engine::Ptr<int>()).size(), 0u);
    EXPECT_EQ(ArrayExtensions::Join(array, ","), "1,2,3,4");
    using Texts = std::vector<std::string>;
    EXPECT_EQ(ArrayExtensions::Split("a,,b,", ","), (Texts{"a", "", "b", ""}));
    EXPECT_EQ(ArrayExtensions::Split("a,,b,", ",", SplitOptions::RemoveEmptyEntries), (Texts{"a", "b"}));
    EXPECT_EQ(ArrayExtensions::Split("", ","), (Texts{""}));
    const auto toNumber = [](const std::string& text) { return std::stoi(text); };
    EXPECT_EQ(ArrayExtensions::Split("10::20", toNumber, "::"), (Numbers{10, 20}));
    EXPECT_EQ(CollectionUtils::Distinct(Numbers{12, 15, 21, 11}, [](int32_t n) { return n / 10; }),
              (Numbers{12, 21}));
}

} // namespace
} // namespace Core
