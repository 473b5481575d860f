#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/ScriptableSingleton.h"
#include "framework/SingletonBehaviour.h"
#include "framework/TaskManager.h"

#include <gtest/gtest.h>

namespace SingletonTests {

class Voices : public Core::SingletonBehaviour<Voices> {
    COMPONENT(Voices)
};
COMPONENT_TYPE(Voices, Engine::Component);

struct HandOver : Core::ScriptableSingleton<HandOver> {
    int Value = 0;
};

class SingletonTest : public testing::Test {
protected:
    ~SingletonTest() override { Engine::EndProgram(); }
    Engine::Stage& m_stage = Engine::Stage::Current();
};

TEST_F(SingletonTest, InstanceExistsOnlyWhileItsObjectDoes) {
    using Core::Task::TaskManager;
    EXPECT_FALSE(TaskManager::Instance());
    Engine::SceneObject& first = Engine::SceneObject::Make("first");
    const Engine::Ref<TaskManager> manager = first.AddComponent<TaskManager>();
    EXPECT_EQ(TaskManager::Instance(), manager);
    first.Destroy();
    m_stage.Step(0.1f);
    EXPECT_FALSE(TaskManager::Instance());
    const Engine::Ref<TaskManager> next = Engine::SceneObject::Make("next").AddComponent<TaskManager>();
    EXPECT_EQ(TaskManager::Instance(), next);
}

TEST_F(SingletonTest, BehaviourCreatesItselfAndRemovesDuplicates) {
    const Engine::Ref<Voices> voices = Voices::Instance();
    EXPECT_EQ(voices->Host().Name(), "SingletonTests::Voices");
    Engine::SceneObject& other = Engine::SceneObject::Make("other");
    other.AddComponent<Voices>();
    m_stage.Step(0.1f);
    EXPECT_TRUE(voices);
    EXPECT_FALSE(other.GetComponent<Voices>());
    HandOver::Instance().Value = 3;
    EXPECT_EQ(HandOver::Instance().Value, 3);
}

TEST_F(SingletonTest, TasksRepeatAtTheirInterval) {
    auto& tasks = Engine::SceneObject::Make("tasks").AddComponent<Core::Task::TaskManager>();
    int old = 0, runs = 0;
    tasks.RegistTask(
        "check", 1, [&] { ++old; }, true);
    tasks.RegistTask(
        "check", 1, [&] { ++runs; }, true);
    m_stage.Step(0.5f);
    EXPECT_EQ(runs, 0);
    m_stage.Step(0.5f);
    m_stage.Step(1);
    EXPECT_EQ(runs, 2);
    m_stage.GetScenes().SetBuilder([](const std::string&) { return [](Engine::Scene&) {}; });
    m_stage.GetScenes().Load("BattlePlay", Engine::SceneLoadMode::Additional);
    m_stage.Step(1);
    m_stage.Step(1);
    EXPECT_EQ(runs, 2);
    m_stage.GetScenes().Unload("BattlePlay");
    m_stage.Step(1);
    m_stage.Step(1);
    EXPECT_GE(runs, 3);
    tasks.RegistTask(
        "self", 1, [&] { tasks.ClearTask(), runs = -1; }, false);
    m_stage.Step(1);
    m_stage.Step(1);
    EXPECT_EQ(runs, -1);
    EXPECT_EQ(old, 0);
}

TEST_F(SingletonTest, DataManagerKeepsValuesUntilTheyAreTaken) {
    Core::DataManager& board = Core::DataManager::Instance();
    using Keys = Core::DataTransferKeys;
    EXPECT_EQ(board.GetData(Keys::HomeToGacha), std::nullopt);
    board.SetData(Keys::HomeToGacha, 3);
    board.SetData(Keys::HomeToGacha, 4);
    EXPECT_EQ(board.GetData(Keys::HomeToGacha), 4);
    EXPECT_EQ(board.GetDataOnce(Keys::HomeToGacha), 4);
    EXPECT_EQ(board.GetData(Keys::HomeToGacha), std::nullopt);
    constexpr Core::DataManager::Key<Engine::Ptr<HandOver>> Record = "record";
    const auto record = Engine::MakePtr<HandOver>();
    board.SetData(Record, record);
    EXPECT_EQ(board.GetData(Record), record);
    board.RemoveData(Record);
    EXPECT_FALSE(board.GetData(Record));
}

} // namespace SingletonTests
