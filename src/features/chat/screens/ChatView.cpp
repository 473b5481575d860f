#include "features/chat/screens/ChatView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/ScrollView.h"
#include "features/character/CharacterManager.h"
#include "features/chat/screens/ChatIgnoreListView.h"
#include "features/chat/screens/ChatInfoView.h"
#include "features/chat/screens/ChatItemHandler.h"
#include "features/chat/screens/ChatSettingView.h"
#include "features/home/screens/HomeContext.h"
#include "features/ngWord/NameCheckUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatView, Core::BaseBehaviour, FIELD("panel", m_panel), FIELD("contents", m_contents),
               FIELD("messages", m_messages), FIELD("toggle", m_slideButton),
               FIELD("townShield", m_townShield), FIELD("empty", m_empty), FIELD("settings", m_settingButton),
               FIELD("tabs", m_tabs), FIELD("scroll", m_scroll), FIELD("item", m_item),
               FIELD("input", m_input), FIELD("send", m_sendButton), FIELD("info", m_info),
               FIELD("settingWindow", m_settings), FIELD("ignoreList", m_ignoreList));

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Chat::ChatManager;
using CoreManager::Chat::ChatRoomType;
using CoreManager::NgWord::NameCheckUtils;

namespace {

// Shown in an empty list, by ChatOpenListType. Only the player can see the personal room.
constexpr std::array EmptyListTexts{MessageConstants::ChatNothingSaid, MessageConstants::ChatOwnNotes,
                                    MessageConstants::ChatOwnNotesLog};

constexpr float SlideTime = 0.2f;

const std::string& OwnCode() {
    return CoreManager::User::Player().UserInfo->UserCd;
}

bool IsConnected() {
    return HomeContext::Service()->Chat().GetChatSetting().isConnect;
}

int32_t OwnIcon() {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    return characters->GetUserCharacterAssetName(characters->GetUserLeaderCharacterId());
}

} // namespace

void ChatView::OnCreated() {
    Listen(m_slideButton, SeType::None, [this] { OnClickSlideMenuButton(); });
    Listen(m_settingButton, [this] {
        m_poll.Dispose();
        const auto closed = [this] {
            if (!m_ignoreList->Host().IsActive()) StartObsrevable();
            UpdateList();
        };
        m_settings->OpenWindow([this] { OpenIgnoreList(); }, closed);
    });
    for (size_t tab = 0; tab < m_tabs->TabButtons().size(); ++tab)
        Listen(m_tabs->TabButtons()[tab], SeType::MenuSelect,
               [this, tab] { ChooseList(static_cast<ChatOpenListType>(tab)); });
    m_input->Submitted.Add(this, [this](const std::string& text) {
        if (text.empty()) return; // Enter in an empty field leaves it
        Send(text);
        const bool isSent = m_input->Text().empty();
        if (isSent) m_input->Select(); // for the next message
    });
    Listen(m_sendButton, [this] { Send(m_input->Text()); });
    m_ignoreList->Closed = [this] { CloseIgnoreList(); };
}

void ChatView::OnEnabled() {
    m_panel->SetActive(CoreManager::User::Player().IsFinishedTutorial());
    if (m_isOpen) StartObsrevable(); // back from another screen
}

void ChatView::OnClickSlideMenuButton() {
    if (m_isOpen)
        ClosePanel();
    else
        OpenPanel();
}

void ChatView::OpenPanel() {
    SoundManager::Instance()->PlaySe(SeType::WindowOpen);
    m_isOpen = true;
    m_contents->SetActive(true);
    m_townShield->SetActive(true);
    m_shownRoom.clear(); // opens at the latest message
    m_slide.Kill();
    m_slide = OpenSlideSideMenu(*m_panel, OpenSlidePanelXPosition, /*delay=*/0, SlideTime);
    HomeContext::CloseSideMenu();
    UpdateList();
    StartObsrevable();
}

void ChatView::ClosePanel() {
    SoundManager::Instance()->PlaySe(SeType::WindowClose);
    m_info->Close();
    m_isOpen = false;
    m_townShield->SetActive(false);
    m_poll.Dispose();
    m_slide.Kill();
    m_slide = CloseSlideSideMenu(*m_panel, CloseSlidePanelXPosition, /*delay=*/0, SlideTime,
                                 [this] { m_contents->SetActive(false); });
}

void ChatView::ChooseList(ChatOpenListType type) {
    m_listType = type;
    m_tabs->OnClickTabButton(m_tabs->TabButtons()[static_cast<size_t>(type)]->Host().Name());
    UpdateList();
    StartObsrevable();
}

ChatView::Room ChatView::CurrentRoom() const {
    const ChatRoomType type =
        m_listType == ChatOpenListType::General ? ChatRoomType::GENERAL : ChatRoomType::INDIVIDUAL;
    // The player is also the receiver, so the individual room holds their own notes.
    const std::string name = CoreManager::Chat::ChatRoomExtention::GetRoomName(
        type, HomeContext::Service()->Chat().GetChatSetting().channel, /*receiveUserCd=*/OwnCode());
    return {type, name};
}

void ChatView::StartObsrevable() {
    m_poll.Dispose();
    if (!IsConnected()) return;
    const auto ask = [this] {
        const Room room = CurrentRoom();
        Core::Library<ChatManager>()->GetChatData(room.Name, room.Type, MakeReplyHandler());
    };
    ask();
    m_poll = Engine::Timers::EveryWhileActive(*this, PollSeconds, [ask](int64_t) { ask(); });
}

// Messages are stored under the room they were requested for, even if another one is open by then.
ChatManager::ChatsCallback ChatView::MakeReplyHandler() {
    return IfAlive([this, room = CurrentRoom().Name](int32_t status, Chats chats) {
        if (status != Core::Network::ServiceResultStatus::Success) {
            // Only shown on the home screen. An open loading window belongs to another request, so it stays.
            if (IsActiveAndEnabled()) AlertPopupManager::Show("通信失敗");
            return;
        }
        std::ranges::stable_sort(chats, {}, [](const auto& chat) { return chat->RegisterDate; });
        m_received[room] = std::move(chats);
        UpdateList();
    });
}

ChatView::Chats ChatView::Visible() const {
    const auto received = m_received.find(CurrentRoom().Name);
    if (received == m_received.end() || !IsConnected()) return {};
    Chats chats = received->second;
    const auto& ignored = HomeContext::Service()->Chat().GetIgnoreList();
    std::erase_if(chats, [&](const auto& chat) {
        return std::ranges::any_of(ignored,
                                   [&](const auto& entry) { return entry->userCd == chat->SendUserCd; });
    });
    if (chats.size() > ChatMessageMax)
        chats.erase(chats.begin(), chats.end() - static_cast<ptrdiff_t>(ChatMessageMax));
    return chats;
}

void ChatView::UpdateList() {
    const Chats chats = Visible();
    const std::string room = CurrentRoom().Name;
    const bool isOtherRoom = room != m_shownRoom;
    m_shownRoom = room;
    const bool hasNews = isOtherRoom || std::ranges::any_of(chats, [this](const auto& chat) {
                             return !m_shown.contains(chat->ObjectCd);
                         });
    // A player who has scrolled up to older messages isn't taken away from them.
    const bool followsLatest = isOtherRoom || IsNearEnd();
    if (!followsLatest) KeepScrollPosition(chats);
    const bool isAwaitingReply = IsConnected() && !m_received.contains(room);
    m_empty->Host().SetActive(chats.empty() && !isAwaitingReply);
    m_empty->SetText(IsConnected() ? EmptyListTexts[static_cast<size_t>(m_listType)]
                                   : MessageConstants::ChatDisconnected);
    RemoveAllItemsBut(chats);
    AddItems(chats);
    if (hasNews && followsLatest && m_contents->IsActive()) StartRoutine(ShowLatest());
}

void ChatView::RemoveAllItemsBut(const Chats& chats) {
    std::erase_if(m_shown, [&](const auto& entry) {
        const bool stays =
            std::ranges::any_of(chats, [&](const auto& chat) { return chat->ObjectCd == entry.first; });
        if (stays) return false;
        entry.second->Host().SetActive(false); // lets the others move up at once
        entry.second->Host().Destroy();
        return true;
    });
}

void ChatView::AddItems(const Chats& chats) {
    for (const auto& chat : chats) {
        Engine::Ref<ChatItemHandler>& item = m_shown[chat->ObjectCd];
        if (!item) {
            item = m_item->Host().Copy(m_item->Host().Parent()).GetComponent<ChatItemHandler>();
            item->Host().SetActive(true);
            const bool isOwn = chat->SendUserCd == OwnCode();
            item->SetItemData(*chat, isOwn ? OwnIcon() : chat->SendUserIconId, isOwn, [this, chat, isOwn] {
                if (!isOwn) m_info->OpenInfo(chat);
            });
        }
        item->Host().SetAsLastSibling(); // brings all items into the order of the messages
    }
}

// Whether less than a page remains below.
bool ChatView::IsNearEnd() const {
    const float page = m_scroll->View().Size().Y;
    const float hiddenBelow = m_scroll->VerticalPosition() * (m_scroll->Content().Size().Y - page);
    return hiddenBelow < page;
}

// Scrolls by the height of the oldest messages, which are about to go, so that the others stay in place.
void ChatView::KeepScrollPosition(const Chats& chats) {
    const auto firstThatStays =
        std::ranges::find_if(chats, [this](const auto& chat) { return m_shown.contains(chat->ObjectCd); });
    if (firstThatStays == chats.end()) return;
    const Engine::SceneObject& item = m_shown[(*firstThatStays)->ObjectCd]->Host();
    // From the top of the content to that of the item. Y points up.
    const float heightAbove = -item.AnchoredPosition().Y - item.Size().Y * (1 - item.Pivot().Y);
    Engine::SceneObject& content = m_scroll->Content();
    content.SetAnchoredPosition(content.AnchoredPosition() - Engine::Vector2{0, heightAbove});
}

// The new height is known only after this frame.
Engine::Routine ChatView::ShowLatest() {
    co_await Engine::NextFrame();
    m_scroll->SetVerticalPosition(0); // the bottom
}

void ChatView::Send(std::string text) {
    const std::string withoutSpaces = NameCheckUtils::ReplaceSpaceAndCRLF(text); // only for the checks
    if (withoutSpaces.empty()) return;
    if (!IsConnected()) return AlertPopupManager::Show(MessageConstants::ChatDisconnected);
    if (const char* fault = NameCheckUtils::FindFault(withoutSpaces)) return AlertPopupManager::Show(fault);
    m_input->SetText("");
    const Room room = CurrentRoom();
    const auto answer = [self = Engine::Ref(this), text, handleReply = MakeReplyHandler()](int32_t status,
                                                                                           Chats chats) {
        handleReply(status, chats);
        const bool isSent = status == Core::Network::ServiceResultStatus::Success;
        // Give the text back for another try, unless the player is already writing the next one.
        if (!isSent && self && self->m_input->Text().empty()) self->m_input->SetText(text);
    };
    Core::Library<ChatManager>()->SendChatData(room.Name, room.Type, OwnCode(), OwnIcon(), text, answer);
}

void ChatView::OpenIgnoreList() {
    m_poll.Dispose();
    m_messages->SetActive(false);
    m_ignoreList->Host().SetActive(true);
    m_ignoreList->UpdateIgnoreList();
}

void ChatView::CloseIgnoreList() {
    m_ignoreList->Host().SetActive(false);
    m_messages->SetActive(true);
    UpdateList();
    StartObsrevable();
}

} // namespace Gui::Chat
