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
#include "texts/SettingMessages.h"

namespace Gui::Information {

COMPONENT_TYPE(InformationView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("page", m_page), FIELD("failure", m_failure), FIELD("retry", m_retry));

void InformationView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::INFORMATION, MessageConstants::InformationTitleLabel,
                                   [] { InformationContext::Return(); });
    Listen(m_retry, [this] { Load(); });
    Load();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void InformationView::Load() {
    m_failure->SetActive(false);
    const std::string& news = Core::Network::UserBuildSettingConst::Instance().InformationUrl();
    m_page->InitiallizeWebView(Core::OpenUrlUtils::AddTimeStamp(news), OpenLink,
                               [this](const std::string& error) {
                                   Engine::Log::Warning("the news can't be read: " + error);
                                   m_failure->SetActive(true);
                               });
}

// The news may lead to other pages, those beside them by their bare names, and to nothing else on this
// device.
void InformationView::OpenLink(const std::string& address) {
    const std::string& news = Core::Network::UserBuildSettingConst::Instance().InformationUrl();
    if (address.starts_with("https://") || address.starts_with("http://"))
        Core::OpenUrlUtils::OpenAddress(address);
    else if (address.find_first_of(":/\\") == address.npos && !address.empty())
        Core::OpenUrlUtils::OpenAddress(news.substr(0, news.rfind('/') + 1) + address);
}

} // namespace Gui::Information
