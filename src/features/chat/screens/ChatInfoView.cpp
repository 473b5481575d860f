#include "features/chat/screens/ChatInfoView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/widgets/Button.h"
#include "features/chat/screens/ChatView.h"
#include "features/friend/FriendManager.h"
#include "features/home/screens/HomeContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"
#include "texts/FriendMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatInfoView, Core::BaseBehaviour, FIELD("chat", m_chat), FIELD("name", m_userName),
               FIELD("lastLogin", m_lastLogin), FIELD("icon", m_thumbnail), FIELD("town", m_townButton),
               FIELD("ignore", m_ignoreButton), FIELD("close", m_closeButton), FIELD("group", m_canvasGroup));

namespace {

constexpr float CardFadeTime = 0.3f;

} // namespace

void ChatInfoView::OnCreated() {
    Listen(m_townButton, [this] { VisitTown(); });
    Listen(m_ignoreButton, [this] { Ignore(); });
    Listen(m_closeButton, Core::SeType::Cancel, [this] { Close(); });
}

// After a visit to the town, the player returns to the messages, not to this card.
void ChatInfoView::OnDisabled() {
    Host().SetActive(false);
}

void ChatInfoView::OpenInfo(const Engine::Ptr<const CoreManager::Chat::ChatDataModel>& chat) {
    m_sender = chat;
    Host().SetActive(true);
    m_userName->SetText(chat->SendUserName);
    // The sender's last login isn't known here, so the date of the message stands for it.
    const auto sent = Engine::DateTime::TryParse(chat->RegisterDate, Core::ServerTimer::DefaultDateFormat);
    m_lastLogin->SetText(sent ? Engine::Format(MessageConstants::Friend_LastLoginDate,
                                               Core::ServerTimer::Instance()->GetTimeSpanString(*sent))
                              : "");
    m_icon.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, chat->SendUserIconId),
                HomeContext::AddUnloadList, IntoImage(m_thumbnail));
    m_fade.Kill();
    m_canvasGroup->SetAlpha(0);
    m_fade = m_canvasGroup->FadeTo(1, CardFadeTime);
}

void ChatInfoView::Close() {
    if (!Host().IsActive()) return;
    m_fade.Kill();
    m_fade = m_canvasGroup->FadeTo(0, CardFadeTime).OnComplete(this, [this] { Host().SetActive(false); });
}

void ChatInfoView::VisitTown() {
    const auto openTown = [](int32_t status, const auto& profile) {
        if (status != Core::Network::ServiceResultStatus::Success) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            return AlertPopupManager::Show("通信失敗");
        }
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::KeyFriendTownProfileFromHome, profile);
        Screens::Open(MoveScenePoint::FriendTown, MoveScenePoint::Home);
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, IfAlive([this, openTown] {
            Core::Library<CoreManager::Friend::FriendManager>()->Search(m_sender->SendUserDisplayId,
                                                                        openTown);
        }));
}

void ChatInfoView::Ignore() {
    AlertPopupManager::Ask(
        Engine::Format(MessageConstants::AddIgnoreList, Engine::EscapeRichText(m_sender->SendUserName)),
        {.Then = IfAlive([this] {
             HomeContext::Service()->Chat().AddIgnoreList(
                 {m_sender->SendUserCd, m_sender->SendUserName, m_sender->SendUserIconId});
             Close();
             m_chat->UpdateList();
         })});
}

} // namespace Gui::Chat
