#include "framework/template/Components.h"
#include "framework/template/DataStorage.h"
#include "framework/template/HashUtils.h"
#include "framework/template/LevelComponentManager.h"
#include "framework/template/StorageManager.h"

#include <gtest/gtest.h>

namespace Core {

using namespace Component;
using Attributes = ObjectEntity::Attributes;

TEST(EntityTest, ReadsLooselyTypedAttributes) {
    const ObjectEntity entity(Engine::Json::Parse(
        R"({"whole":4294967297,"part":2.5,"text":"7","name":"Nagi","yes":true,"list":[1,"a",2],"none":null})"));
    EXPECT_EQ(entity.GetInt("whole"), 1);
    EXPECT_EQ(entity.GetLong("whole"), 4294967297);
    EXPECT_EQ(entity.GetFloat("part"), 2.5f);
    EXPECT_THROW(entity.GetDouble("whole"), std::bad_variant_access);
    EXPECT_TRUE(entity.GetBoolean("text"));
    EXPECT_FALSE(entity.GetBoolean("name"));
    EXPECT_TRUE(entity.GetBoolean("yes"));
    EXPECT_EQ(entity.GetArray("list", Engine::Json::Kind::Integer).size(), 2u);
    EXPECT_EQ(entity.GetString("whole"), "");
    EXPECT_EQ(entity.GetDouble("missing"), 0);
    EXPECT_TRUE(entity.ContainsKey("none"));
}

TEST(EntityTest, ReportsChangedAttributes) {
    UserObjectEntity hero("u1", 7);
    EXPECT_EQ(hero.objectCd().size(), 64u);
    hero.Set("level", 1);
    UserObjectEntity later = hero;
    EXPECT_EQ(later.objectCd(), hero.objectCd());
    EXPECT_TRUE(later.Diff(hero).empty());
    later.Set("level", 2);
    hero.Set("lost", 1);
    EXPECT_EQ(later.Diff(hero),
              (Attributes{{"level", 2}, {"objectCd", hero.objectCd()}, {"user_masterId", 7}}));
    EXPECT_EQ(hero.GetInt("level"), 1);
    later.Set("level", int64_t{1});
    EXPECT_TRUE(later.IsDifferent(hero, "level")); // the same value, but another type

    UserEntity player(std::string("u1"));
    player.Set("level", 3);
    EXPECT_EQ(player.Diff(UserEntity(std::string("u1"))), (Attributes{{"level", 3}, {"userCd", "u1"}}));
}

TEST(EntityTest, KeyedHashMatchesTheStandard) {
    EXPECT_EQ(HashUtils::GetSHA256Hash("what do ya want for nothing?", "Jefe"),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
}

TEST(EntityTest, ComponentsShareOneEntity) {
    ObjectEntity entity;
    HealthComponent health(entity);
    health.hpMax = 120;
    EXPECT_EQ(health.hp, 120);
    health.hpMax = 200;
    EXPECT_EQ(health.hp, 120);
    health.hp = 15;
    EXPECT_EQ(entity.GetInt("hp"), 15);

    ResourceComponent wood(entity);
    wood.resourceType = 1;
    wood.amount = 30;
    ResourceStorageComponent storage(entity);
    EXPECT_EQ(storage.resourceType, 0);
    EXPECT_EQ(storage.amount, 30);

    ObjectEntity other;
    PositionComponent(other).Copy(PositionComponent(entity));
    EXPECT_EQ(other.GetInt("hp"), 15);
}

TEST(EntityTest, ActionWithoutRemainingTimeIsCompleted) {
    ObjectEntity waiting(Attributes{{"remainTime", 30}, {"actionStartDate", "20240229120000"}});
    ActionProgressComponent progress(waiting);
    EXPECT_EQ(progress.remainTicks, 300'000'000);
    EXPECT_FALSE(waiting.ContainsKey("actionStatus"));
    progress.SetActionStartDate(*progress.actionStartDate());
    EXPECT_EQ(waiting.GetString("actionStartDate"), "20240229120000");

    ObjectEntity empty, begun(Attributes{{"remainTicks", 5}, {"remainTime", 30}});
    EXPECT_EQ(ActionProgressComponent(empty).actionStatus, ActionStatus::COMPLETED);
    EXPECT_EQ(ActionProgressComponent(begun).remainTicks, 5);
}

struct Sword : UserOwnedComponent, ILevelComponent {
    explicit Sword(int32_t level) {
        objectCd = "sword";
        count = 1;
        this->level = level;
    }
};

TEST(EntityTest, CollectionsAddUpCounts) {
    const auto apples = [](int32_t count) {
        const auto thing = Engine::MakePtr<UserOwnedComponent>();
        thing->objectCd = "apple";
        thing->count = count;
        return thing;
    };
    ObjectCollection things;
    RemovableObjectCollection removable;
    for (ObjectCollection* collection : {&things, static_cast<ObjectCollection*>(&removable)}) {
        collection->Set({apples(3), apples(2), Engine::MakePtr<Sword>(1)});
        EXPECT_EQ(collection->Get("apple")->count, 5);
        EXPECT_EQ(collection->ToArray<Sword>().size(), 1u);
        EXPECT_FALSE(collection->Get<Sword>("apple"));
        EXPECT_TRUE(collection->Contains<Sword>([](const auto& sword) { return !sword; }));
        collection->IncreaseCount("apple", -7);
        EXPECT_EQ(collection->NonZeroObjectCount(), 1u);
    }
    EXPECT_EQ(things.Get("apple")->count, 0);
    EXPECT_FALSE(removable.Contains("apple"));
}

TEST(EntityTest, UpgradesStopAtTheLastLevel) {
    struct Smith : ILevelComponentFactory {
        ObjectPtr CreateUserObjectGivenLevel(const std::string&, int32_t, int32_t level) override {
            return level > 2 ? nullptr : Engine::MakePtr<Sword>(level);
        }
        ObjectPtr UpdateUserObjectGivenLevel(const ILevelComponent&, int32_t level) override {
            return CreateUserObjectGivenLevel("", 0, level);
        }
    } smith;
    ObjectCollection things;
    things.Add(Engine::MakePtr<Sword>(1));
    LevelComponentManager levels(smith, things);
    for (int i = 0; i < 2; ++i) {
        levels.UpgradeNextLevel(things.Get<ILevelComponent>("sword"));
        EXPECT_EQ(things.Get<ILevelComponent>("sword")->level, 2);
    }
    levels.UpgradeNextLevel(Engine::MakePtr<ILevelComponent>()); // not in the collection
    EXPECT_FALSE(levels.GetNextLevelUserObject("none"));
}

TEST(EntityTest, StoreReportsEachChangeOnce) {
    StorageManager store;
    const auto hero = Engine::MakePtr<UserObjectEntity>("u1", 7);
    const std::string code = hero->objectCd();
    store.SetCurrentData("hero", {hero});
    EXPECT_EQ(store.SyncToKeeping("hero").Modify.at(code).size(), 3u);
    hero->Set("level", 2);
    EXPECT_EQ(store.SyncToKeeping("hero").Modify.at(code).at("level"), ObjectEntity::Value(2));
    EXPECT_TRUE(store.SyncToKeeping("hero").Modify.empty());

    hero->Set("level", 3);
    store.SyncFromKeeping();
    EXPECT_EQ(store.GetCurrentData("hero")->at(code)->GetInt("level"), 2);
    EXPECT_TRUE(store.SyncToKeeping("hero").Modify.empty());
    store.SetCurrentData("hero", {});
    EXPECT_EQ(store.SyncToKeeping("hero").Remove, std::set<std::string>{code});
    EXPECT_THROW(store.SyncFromKeeping("none"), std::out_of_range);
}

TEST(EntityTest, FullStorageDropsTheLeastUsedEntry) {
    DataStorage<int, int, char> storage(2);
    storage.Set(1, 1, 'a');
    storage.Set(1, 2, 'b');
    EXPECT_EQ(storage.Get(1, 1), 'a');
    storage.Set(2, 1, 'c');
    EXPECT_FALSE(storage.IsExist(1, 2));
    storage.Set(1, 1, 'd');
    EXPECT_EQ(storage.Get(1), std::vector<char>{'d'});
    EXPECT_TRUE(storage.IsExist(2, 1));
}

} // namespace Core
