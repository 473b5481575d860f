#pragma once

#include "features/chat/records/ChatDataModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui::Chat {

class ChatView;

// A card for the sender of a message, with buttons to visit their town or hide their messages.
class ChatInfoView : public Core::BaseBehaviour {
    COMPONENT(ChatInfoView)
public:
    void OpenInfo(const Engine::Ptr<const CoreManager::Chat::ChatDataModel>& chat);
    void Close();

    void OnCreated() override;
    void OnDisabled() override;

private:
    void VisitTown();
    void Ignore();

    Engine::Ref<ChatView> m_chat;
    Engine::Ref<Engine::Label> m_userName, m_lastLogin;
    Engine::Ref<Engine::Image> m_thumbnail;
    Engine::Ref<Engine::Button> m_townButton, m_ignoreButton, m_closeButton;
    Engine::Ref<Engine::OpacityGroup> m_canvasGroup;
    Engine::Tween m_fade;
    AssetSlot<Engine::Picture> m_icon{*this};
    Engine::Ptr<const CoreManager::Chat::ChatDataModel> m_sender;
};

} // namespace Gui::Chat
