#pragma once

#include "engine/Event.h"
#include "features/chat/ChatManager.h"
#include "framework/BaseBehaviour.h"

#include <map>

namespace Engine {
class Button;
class InputField;
class Label;
class ScrollView;
} // namespace Engine
namespace Gui {
class UITabButtonController;
}

namespace Gui::Chat {

class ChatIgnoreListView;
class ChatInfoView;
class ChatItemHandler;
class ChatSettingView;

enum class ChatOpenListType : int32_t { General = 0, Individual = 1, Log = 2 };

// The chat, which slides in from the edge of the home screen. While it is open, it polls the current room
// every half minute.
class ChatView : public Core::BaseBehaviour {
    COMPONENT(ChatView)
public:
    using ChatDataModel = CoreManager::Chat::ChatDataModel;

    void UpdateList(); // with the messages received last
    void OpenIgnoreList();
    void CloseIgnoreList();

    void OnCreated() override;
    void OnEnabled() override;

private:
    static constexpr float CloseSlidePanelXPosition = 0, OpenSlidePanelXPosition = 700;
    static constexpr float PollSeconds = 30;
    static constexpr size_t ChatMessageMax = 30;

    using Chats = CoreManager::Chat::ChatManager::Chats;
    struct Room {
        CoreManager::Chat::ChatRoomType Type;
        std::string Name;
    };
    Room CurrentRoom() const;

    void OnClickSlideMenuButton();
    void OpenPanel();
    void ClosePanel();
    void ChooseList(ChatOpenListType type);
    void StartObsrevable(); // fetches the messages now and every PollSeconds
    CoreManager::Chat::ChatManager::ChatsCallback MakeReplyHandler();
    Chats Visible() const; // the latest messages, without those of ignored players
    bool IsNearEnd() const;
    void KeepScrollPosition(const Chats& chats);
    void RemoveAllItemsBut(const Chats& chats);
    void AddItems(const Chats& chats); // for the messages that have none yet
    Engine::Routine ShowLatest();
    void Send(std::string text);

    Engine::Ref<Engine::SceneObject> m_panel, m_contents, m_messages;
    Engine::Ref<Engine::Button> m_slideButton, m_settingButton, m_sendButton;
    Engine::Ref<Engine::SceneObject> m_townShield; // covers the town beside the open panel
    Engine::Ref<Engine::Label> m_empty;
    Engine::Ref<UITabButtonController> m_tabs;
    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<ChatItemHandler> m_item; // copied for each message
    Engine::Ref<Engine::InputField> m_input;
    Engine::Ref<ChatInfoView> m_info;
    Engine::Ref<ChatSettingView> m_settings;
    Engine::Ref<ChatIgnoreListView> m_ignoreList;

    ChatOpenListType m_listType = ChatOpenListType::General;
    std::map<std::string, Chats> m_received;                     // by room
    std::map<std::string, Engine::Ref<ChatItemHandler>> m_shown; // by the message's code
    std::string m_shownRoom;
    bool m_isOpen = false;
    Engine::Subscription m_poll;
    Engine::Tween m_slide;
};

} // namespace Gui::Chat
