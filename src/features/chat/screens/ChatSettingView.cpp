#include "features/chat/screens/ChatSettingView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/TogglePair.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::Chat {

COMPONENT_TYPE(ChatSettingView, Core::BaseBehaviour, FIELD("shade", m_shade), FIELD("connect", m_connect),
               FIELD("channels", m_channels), FIELD("ignoreList", m_ignoreListButton),
               FIELD("close", m_closeButton));

void ChatSettingView::OnCreated() {
    m_connect->SetIsOn(HomeContext::Service()->Chat().GetChatSetting().isConnect);
    m_connect->AddListener(this, [](bool isOn) {
        const bool wasOn = HomeContext::Service()->Chat().GetChatSetting().isConnect;
        if (isOn == wasOn) return;
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
        HomeContext::Service()->Chat().ChangeChatConnect(); // toggles it
    });
    for (size_t index = 0; index < m_channels->TabButtons().size(); ++index) {
        const auto& button = m_channels->TabButtons()[index];
        Listen(button, [this, index, button] {
            m_channels->OnClickTabButton(button->Host().Name());
            HomeContext::Service()->Chat().SetChatChannel(static_cast<int32_t>(index) + 1); // from 1
        });
    }
    Listen(m_closeButton, Core::SeType::None, [this] { CloseWindow(); });
    Listen(m_ignoreListButton, [this] {
        m_openIgnoreList();
        CloseWindow();
    });
}

void ChatSettingView::OpenWindow(Callback openIgnoreList, Callback closed) {
    m_openIgnoreList = std::move(openIgnoreList);
    m_closed = std::move(closed);
    m_shade->SetActive(true);
    OpenPopupWindow(Host());
    const auto tab = static_cast<size_t>(HomeContext::Service()->Chat().GetChatSetting().channel - 1);
    if (tab < m_channels->TabButtons().size())
        m_channels->OnClickTabButton(m_channels->TabButtons()[tab]->Host().Name());
}

void ChatSettingView::CloseWindow() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        m_shade->SetActive(false);
        m_closed();
    });
}

} // namespace Gui::Chat
