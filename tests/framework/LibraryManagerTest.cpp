#include "framework/LibraryManager.h"

#include "framework/BaseManager.h"

#include <gtest/gtest.h>

namespace Core {
namespace {

class Plain : public Engine::Object {};

class ManagerOne : public BaseManager {
public:
    void Initialize() override {
        SetIsInitialized(true);
        StartMasterDataLoading();
        FinishMasterDataLoading();
    }
    void LoadUserData() override { FinishUserDataLoading(); }
    void Begin() { StartMasterDataLoading(); }
};
class ManagerTwo : public ManagerOne {};

class LibraryManagerTest : public testing::Test {
protected:
    ~LibraryManagerTest() override { Engine::EndProgram(); }
    LibraryManager& m_libraries = LibraryManager::Instance();
};

TEST_F(LibraryManagerTest, KeepsTheFirstObjectOfEachType) {
    const auto first = Engine::MakePtr<ManagerTwo>();
    m_libraries.Regist<ManagerTwo>(first);
    m_libraries.Regist<ManagerTwo>(Engine::MakePtr<ManagerTwo>());
    m_libraries.Regist(Engine::MakePtr<Plain>());
    m_libraries.Regist<ManagerOne>({});
    EXPECT_FALSE(m_libraries.GetLibrary<ManagerOne>()); // the ManagerTwo isn't found by its base class
    const auto second = Engine::MakePtr<ManagerOne>();
    m_libraries.Regist(second);
    EXPECT_EQ(m_libraries.GetLibrary<ManagerTwo>().Get(), first.Get());
    const std::vector<Engine::Ref<IManager>> managers = m_libraries.GetAllLibraries<IManager>();
    ASSERT_EQ(managers.size(), 2u);
    EXPECT_EQ(managers[0].Get(), first.Get());
    EXPECT_EQ(managers[1].Get(), second.Get());
}

TEST_F(LibraryManagerTest, AFinishedLoadCallsBackOnce) {
    ManagerOne manager;
    int calls = 0;
    manager.SetOnFinishLoadMasterdata([&] {
        ++calls;
        manager.SetOnFinishLoadMasterdata([&] { calls += 100; }); // discarded with the callback that sets it
    });
    manager.Initialize();
    manager.Initialize();
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(manager.IsInitialized() && manager.IsReceivedMasterData());
    manager.SetOnFinishLoadUserdata([&] { calls += 10; });
    manager.Begin();
    manager.ClearMaster();
    EXPECT_FALSE(manager.IsInitialized() || manager.IsReceivedMasterData() || manager.IsMasterDataLoading());
    manager.LoadUserData();
    EXPECT_EQ(calls, 11);
}

} // namespace
} // namespace Core
