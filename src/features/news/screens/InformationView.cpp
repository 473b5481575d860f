#include "features/news/screens/InformationView.h"

#include "features/news/widgets/WebViewController.h"
#include "network/settings/UserBuildSettingConst.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/SettingMessages.h"

namespace Gui::Information {

COMPONENT_TYPE(InformationView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("page", m_page));

void InformationView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::INFORMATION, MessageConstants::InformationTitleLabel);
    m_commonHeaderView->AddListenerToBackHome([this] { m_commonHeaderView->UnloadCurrentScene(); });
    m_page->InitiallizeWebView(Core::Network::UserBuildSettingConst::Instance().InformationUrl());
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui::Information
