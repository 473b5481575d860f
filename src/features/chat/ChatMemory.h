#pragma once

#include "features/chat/records/ChatSettingModel.h"

namespace CoreManager::Chat {

// What the chat remembers on this device, saved with every change.
class ChatMemory {
public:
    using IgnoreList = std::vector<Engine::Ptr<ChatIgnoreModel>>;

    void Load();

    const ChatSettingModel& GetChatSetting() const { return m_chatSetting; }
    bool ChangeChatConnect(); // what holds now
    void SetChatChannel(int32_t channel);

    const IgnoreList& GetIgnoreList() const { return m_ignoreList.target; } // the latest comes last
    void AddIgnoreList(const ChatIgnoreModel& sender);
    void RemoveIgnoreList(const Engine::Ptr<ChatIgnoreModel>& entry); // this very one

private:
    void SaveSetting() const;
    void SaveIgnoreList() const;

    ChatSettingModel m_chatSetting;
    ChatIgnoreListModel m_ignoreList;
};

} // namespace CoreManager::Chat
