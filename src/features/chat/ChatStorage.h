#pragma once

#include "features/chat/records/ChatSettingModel.h"

namespace CoreManager::Chat {

// The chat settings and the ignore list, saved on this device with every change.
class ChatStorage {
public:
    using IgnoreList = std::vector<Engine::Ptr<ChatIgnoreModel>>;

    void Load();

    const ChatSettingModel& GetChatSetting() const { return m_chatSetting; }
    bool ChangeChatConnect(); // returns the new state
    void SetChatChannel(int32_t channel);

    const IgnoreList& GetIgnoreList() const { return m_ignoreList.target; } // newest last
    void AddIgnoreList(const ChatIgnoreModel& sender);
    void RemoveIgnoreList(const Engine::Ptr<ChatIgnoreModel>& entry); // compares by pointer

private:
    void SaveSetting() const;
    void SaveIgnoreList() const;

    ChatSettingModel m_chatSetting;
    ChatIgnoreListModel m_ignoreList;
};

} // namespace CoreManager::Chat
