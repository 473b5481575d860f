#pragma once

#include "features/chat/records/ChatDataModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Chat {

// A speech bubble with a message. Names and texts are shown as they were written.
class ChatMessage : public Core::BaseBehaviour {
    COMPONENT(ChatMessage)
public:
    void SetMessage(const CoreManager::Chat::ChatDataModel& chat, int32_t iconId);

private:
    Engine::Ref<Engine::Label> m_message, m_time, m_userName;
    Engine::Ref<Engine::Image> m_userIcon;
    AssetSlot<Engine::Picture> m_icon{*this};
};

// A message in the list: the player's own on one side, everybody else's on the other.
class ChatItemHandler : public Core::BaseBehaviour {
    COMPONENT(ChatItemHandler)
public:
    void SetItemData(const CoreManager::Chat::ChatDataModel& chat, int32_t iconId, bool isOwn,
                     Callback clicked);

private:
    Engine::Ref<ChatMessage> m_own, m_other;
    Engine::Ref<Engine::Button> m_button;
};

} // namespace Gui::Chat
