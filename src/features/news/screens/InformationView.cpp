#include "features/news/screens/InformationView.h"

#include "engine/Log.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/news/screens/InformationContext.h"
#include "features/news/screens/WebViewController.h"
#include "network/player/OpenUrlUtils.h"
#include "network/settings/UserBuildSettingConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/messages/SettingMessages.h"

namespace Gui::Information {

COMPONENT_TYPE(InformationView, Core::GameBaseView, FIELD("header", m_commonHeaderView), FIELD("page", m_page),
               FIELD("failure", m_failure), CHILD_PATH("Retry"));

void InformationView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::INFORMATION, MessageConstants::InformationTitleLabel,
                                   [] { InformationContext::Return(); });
    Listen(m_failure->Find("Retry")->GetComponent<Engine::Button>(), [this] { Load(); });
    Load();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void InformationView::Load() {
    m_failure->SetActive(false);
    const std::string& news = Core::Network::UserBuildSettingConst::Instance().InformationUrl();
    m_page->InitiallizeWebView(Core::OpenUrlUtils::AddTimeStamp(news), OpenLink, [this](const std::string& error) {
        Engine::Log::Warning("the news can't be read: " + error);
        m_failure->SetActive(true);
    });
}

// Pages may lead to others, and to nothing else on this device.
void InformationView::OpenLink(const std::string& address) {
    if (address.starts_with("https://") || address.starts_with("http://"))
        Core::OpenUrlUtils::OpenAddress(address);
}

} // namespace Gui::Information
