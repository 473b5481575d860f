#include "features/chat/ChatStorage.h"

#include "engine/Log.h"
#include "engine/data/JsonRecord.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"

namespace CoreManager::Chat {

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;

namespace {

// Unreadable data counts as never saved.
template <class Record> Record LoadRecord(EasySaveKeyConst::Key key) {
    const std::string saved = EasySaveUtils::LoadData(key).value_or("");
    if (saved.empty()) return {};
    try {
        Record record;
        Engine::ReadJson(Engine::Json::Parse(saved), Record::Type, &record);
        return record;
    } catch (const Engine::DataError& error) {
        Engine::Log::Warning("the saved " + std::string(key) + " can't be read: " + error.what());
        return {};
    }
}

} // namespace

void ChatStorage::Load() {
    m_chatSetting = LoadRecord<ChatSettingModel>(EasySaveKeyConst::ES_ChatSetting);
    m_ignoreList = LoadRecord<ChatIgnoreListModel>(EasySaveKeyConst::ES_ChatIgnoreList);
}

bool ChatStorage::ChangeChatConnect() {
    m_chatSetting.isConnect = !m_chatSetting.isConnect;
    SaveSetting();
    return m_chatSetting.isConnect;
}

void ChatStorage::SetChatChannel(int32_t channel) {
    m_chatSetting.channel = channel;
    SaveSetting();
}

void ChatStorage::AddIgnoreList(const ChatIgnoreModel& sender) {
    m_ignoreList.target.push_back(Engine::MakePtr<ChatIgnoreModel>(sender));
    SaveIgnoreList();
}

void ChatStorage::RemoveIgnoreList(const Engine::Ptr<ChatIgnoreModel>& entry) {
    std::erase(m_ignoreList.target, entry);
    SaveIgnoreList();
}

void ChatStorage::SaveSetting() const {
    EasySaveUtils::SaveData(Engine::ToJson(m_chatSetting).ToText(), EasySaveKeyConst::ES_ChatSetting);
}
void ChatStorage::SaveIgnoreList() const {
    EasySaveUtils::SaveData(Engine::ToJson(m_ignoreList).ToText(), EasySaveKeyConst::ES_ChatIgnoreList);
}

} // namespace CoreManager::Chat
