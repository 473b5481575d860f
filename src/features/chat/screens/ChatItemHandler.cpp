#include "features/chat/screens/ChatItemHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "framework/sound/SeType.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatMessage, Core::BaseBehaviour, FIELD("message", m_message), FIELD("time", m_time),
               FIELD("name", m_userName), FIELD("icon", m_userIcon));
COMPONENT_TYPE(ChatItemHandler, Core::BaseBehaviour, FIELD("own", m_own), FIELD("other", m_other),
               FIELD("button", m_button));

void ChatMessage::SetMessage(const CoreManager::Chat::ChatDataModel& chat, int32_t iconId) {
    const std::string& date = chat.RegisterDate; // 20240131123059 is shown as 12:30
    m_time->SetText(date.size() < 12 ? "" : date.substr(8, 2) + ":" + date.substr(10, 2));
    m_userName->SetText(chat.SendUserName);
    m_message->SetText(chat.Message);
    m_icon.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, iconId),
                HomeContext::AddUnloadList, IntoImage(m_userIcon));
}

void ChatItemHandler::SetItemData(const CoreManager::Chat::ChatDataModel& chat, int32_t iconId, bool isOwn,
                                  Callback clicked) {
    m_own->Host().SetActive(isOwn);
    m_other->Host().SetActive(!isOwn);
    (isOwn ? m_own : m_other)->SetMessage(chat, iconId);
    Listen(m_button, isOwn ? Core::SeType::None : Core::SeType::Click, std::move(clicked));
}

} // namespace Gui::Chat
