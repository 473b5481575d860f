#include "tests/play/Tour.h"

namespace Play {
namespace {

// From home over the map to the last window before a battle, and back the same way.
const TourStop quests([](Tourist& tourist) {
    tourist.Tap("Content/Quest");
    tourist.WaitFor("Window/Main");
    tourist.Wait(1);
    tourist.Look("QuestTop");
    tourist.Tap("Window/Main");
    tourist.WaitFor("1/Touch");
    tourist.Wait(1);
    tourist.Look("QuestMap");

    tourist.Tap("1/Touch");
    tourist.Wait(0.4f);
    tourist.Look("QuestWalk");
    tourist.WaitFor("部隊を選ぶ");
    tourist.Wait(0.5f);
    tourist.Look("QuestConfirm");
    tourist.Tap("Rewards/1");
    tourist.WaitFor("閉じる");
    tourist.Wait(0.5f);
    tourist.Look("QuestReward");
    tourist.Tap("閉じる");

    tourist.Tap("部隊を選ぶ");
    tourist.WaitFor("出撃");
    tourist.Wait(0.5f);
    tourist.Look("QuestDeck");
    tourist.Tap("おすすめ");
    tourist.Wait(0.5f);
    tourist.Look("QuestRecommend");
    tourist.Tap("編成する");
    tourist.WaitUntilGone("編成する");

    tourist.Tap("Header/Return");
    tourist.WaitFor("部隊を選ぶ");
    tourist.Tap("Header/Return");
    tourist.WaitUntilGone("部隊を選ぶ");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Window/Main");
    tourist.Tap("Header/Return");
    tourist.WaitFor("タイトルへ");
    tourist.Wait(1);
});

} // namespace
} // namespace Play
