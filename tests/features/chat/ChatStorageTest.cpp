#include "features/chat/ChatStorage.h"

#include "engine/ProgramWide.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"

#include <gtest/gtest.h>

namespace CoreManager::Chat {

TEST(ChatStorageTest, SettingsAndIgnoreListAreRestored) {
    ChatStorage storage;
    storage.Load();
    EXPECT_EQ(storage.GetChatSetting().channel, 1);
    EXPECT_FALSE(storage.ChangeChatConnect());
    storage.SetChatChannel(3);
    for (const char* code : {"7", "8", "7"}) storage.AddIgnoreList({code, "ミオ", 101});
    storage.RemoveIgnoreList(
        Engine::MakePtr<ChatIgnoreModel>(*storage.GetIgnoreList()[0])); // removes nothing
    storage.RemoveIgnoreList(storage.GetIgnoreList()[0]);
    EXPECT_EQ(Core::EasySaveUtils::LoadData(Core::EasySaveKeyConst::ES_ChatSetting),
              R"({"channel":3,"isConnect":false})");

    ChatStorage later;
    later.Load();
    EXPECT_EQ(later.GetChatSetting().channel, 3);
    ASSERT_EQ(later.GetIgnoreList().size(), 2u);
    EXPECT_EQ(later.GetIgnoreList()[1]->userCd, "7");
    EXPECT_EQ(later.GetIgnoreList()[1]->userName, "ミオ");

    Core::EasySaveUtils::SaveData(std::string(R"({"target": [{"userCd": 5}]})"),
                                  Core::EasySaveKeyConst::ES_ChatIgnoreList);
    later.Load();
    EXPECT_TRUE(later.GetIgnoreList().empty());
    Engine::EndProgram();
}

} // namespace CoreManager::Chat
