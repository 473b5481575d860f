#include "features/chat/ChatMemory.h"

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

void ChatMemory::Load() {
    m_chatSetting = LoadRecord<ChatSettingModel>(EasySaveKeyConst::ES_ChatSetting);
    m_ignoreList = LoadRecord<ChatIgnoreListModel>(EasySaveKeyConst::ES_ChatIgnoreList);
}

bool ChatMemory::ChangeChatConnect() {
    m_chatSetting.isConnect = !m_chatSetting.isConnect;
    SaveSetting();
    return m_chatSetting.isConnect;
}

void ChatMemory::SetChatChannel(int32_t channel) {
    m_chatSetting.channel = channel;
    SaveSetting();
}

void ChatMemory::AddIgnoreList(const ChatIgnoreModel& sender) {
    m_ignoreList.target.push_back(Engine::MakePtr<ChatIgnoreModel>(sender));
    SaveIgnoreList();
}

void ChatMemory::RemoveIgnoreList(const Engine::Ptr<ChatIgnoreModel>& entry) {
    std::erase(m_ignoreList.target, entry);
    SaveIgnoreList();
}

void ChatMemory::SaveSetting() const {
    EasySaveUtils::SaveData(Engine::ToJson(m_chatSetting).ToText(), EasySaveKeyConst::ES_ChatSetting);
}
void ChatMemory::SaveIgnoreList() const {
    EasySaveUtils::SaveData(Engine::ToJson(m_ignoreList).ToText(), EasySaveKeyConst::ES_ChatIgnoreList);
}

} // namespace CoreManager::Chat
