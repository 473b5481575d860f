#include "framework/entity/Components.h"
#include "framework/entity/DataStorage.h"
#include "framework/entity/LevelComponentManager.h"
#include "framework/entity/ObjectCollection.h"
#include "framework/entity/StorageManager.h"
#include "framework/entity/TimerManager.h"

#include <gtest/gtest.h>

namespace Core {

using namespace Component;

TEST(EntityTest, TellsWhatHasChanged) {
    UserObjectEntity hero("u1", 7);
    EXPECT_EQ(hero.objectCd().size(), 64u);
    hero.Set("level", 1);
    UserObjectEntity later = hero;
    EXPECT_TRUE(later.Diff(hero).empty());
    later.Set("level", 2);
    const auto changes = later.Diff(hero);
    EXPECT_EQ(changes.size(), 3u); // with its id and its code
    EXPECT_EQ(changes.at("level").ToInt(), 2);
    EXPECT_EQ(hero.GetInt("level"), 1);
    EXPECT_EQ(hero.GetInt("none"), 0);
}

TEST(EntityTest, ComponentsLookAtTheSameEntity) {
    ObjectEntity entity;
    HealthComponent health(entity);
    health.hpMax = 120;
    EXPECT_EQ(health.hp, 120);
    health.hpMax = 200;
    EXPECT_EQ(health.hp, 120);
    health.hp = 15;
    EXPECT_EQ(entity.GetInt("hp"), 15);

    ObjectEntity waiting(ObjectEntity::Attributes{{"remainTime", 30}});
    const ActionProgressComponent progress(waiting);
    EXPECT_EQ(progress.remainTicks, 300'000'000);
    EXPECT_FALSE(waiting.ContainsKey("actionStatus"));
    ObjectEntity empty;
    EXPECT_EQ(ActionProgressComponent(empty).actionStatus, ActionStatus::COMPLETED);
}

TEST(EntityTest, CollectionsCount) {
    for (const bool isRemovable : {false, true}) {
        ObjectCollection things(isRemovable);
        things.Add(Engine::MakePtr<UserOwnedComponent>("u1", "apple", 3));
        things.Add(Engine::MakePtr<UserOwnedComponent>("u1", "apple", 2));
        EXPECT_EQ(things.Get("apple")->count, 5);
        things.IncreaseCount("apple", -7);
        EXPECT_EQ(things.Contains("apple"), !isRemovable);
        EXPECT_EQ(things.NonZeroObjectCount(), 0u);
    }
}

TEST(EntityTest, ThingsRiseWhereThereIsANextLevel) {
    ObjectCollection things;
    const auto sword = Engine::MakePtr<OwnedLevelComponent>("u1", "sword", 1);
    sword->level = 1;
    things.Add(sword);
    LevelComponentManager levels(
        [](const OwnedLevelComponent& thing, int32_t level) -> LevelComponentManager::Thing {
            if (level > 2) return nullptr;
            const auto next = Engine::MakePtr<OwnedLevelComponent>(thing);
            next->level = level;
            return next;
        },
        things);
    const auto now = [&] {
        return std::dynamic_pointer_cast<OwnedLevelComponent>(things.Get("sword").Shared());
    };
    levels.UpgradeNextLevel(*now());
    EXPECT_EQ(now()->level, 2);
    levels.UpgradeNextLevel(*now());
    EXPECT_EQ(now()->level, 2);
}

TEST(EntityTest, TheStoreHearsOfChangesOnce) {
    StorageManager store;
    UserObjectEntity hero("u1", 7);
    store.SetCurrentData("hero", {hero});
    EXPECT_EQ(store.SyncToKeeping("hero").Modify.size(), 1u);
    EXPECT_TRUE(store.SyncToKeeping("hero").Modify.empty());
    store.SetCurrentData("hero", {});
    EXPECT_EQ(store.SyncToKeeping("hero").Remove, std::set<std::string>{hero.objectCd()});
    store.SyncFromKeeping();
    EXPECT_EQ(store.Current("hero").size(), 1u);
}

TEST(EntityTest, TheLeastUsedMakesRoom) {
    DataStorage<int, int, char> storage(2);
    storage.Set(1, 1, 'a');
    storage.Set(1, 2, 'b');
    EXPECT_EQ(storage.Get(1, 1), 'a');
    storage.Set(2, 1, 'c');
    EXPECT_FALSE(storage.IsExist(1, 2));
    EXPECT_TRUE(storage.IsExist(1, 1));
}

} // namespace Core
