#include "features/chat/ChatMemory.h"

#include "engine/ProgramWide.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"

#include <gtest/gtest.h>

namespace CoreManager::Chat {

TEST(ChatMemoryTest, SettingsAndIgnoreListAreRestored) {
    ChatMemory memory;
    memory.Load();
    EXPECT_EQ(memory.GetChatSetting().channel, 1);
    EXPECT_FALSE(memory.ChangeChatConnect());
    memory.SetChatChannel(3);
    for (const char* code : {"7", "8", "7"}) memory.AddIgnoreList({code, "ミオ", 101});
    memory.RemoveIgnoreList(Engine::MakePtr<ChatIgnoreModel>(*memory.GetIgnoreList()[0])); // removes nothing
    memory.RemoveIgnoreList(memory.GetIgnoreList()[0]);
    EXPECT_EQ(Core::EasySaveUtils::LoadData(Core::EasySaveKeyConst::ES_ChatSetting),
              R"({"channel":3,"isConnect":false})");

    ChatMemory later;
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
