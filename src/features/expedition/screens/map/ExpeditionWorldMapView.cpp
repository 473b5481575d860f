#include "features/expedition/screens/map/ExpeditionWorldMapView.h"

#include "bundles/TemplatePathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/expedition/screens/map/ExpeditionSearchPointHandler.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionWorldMapView, Core::BaseBehaviour, FIELD("background", m_WorldMapImage),
               FIELD("points", m_SearchPointParent), FIELD("help", m_helpButton),
               FIELD("collect", m_collectEndExpeditionButton));

using CoreManager::Expedition::ExpeditionManager;

namespace {

constexpr char Background[] = "quest_bg_102"; // the picture and its bundle

} // namespace

void ExpeditionWorldMapView::InitWorldMap() {
    Host().SetActive(true);
    ExpeditionContext::View().ShowMapHeader();
    LoadSearchPoints();
    TipsUtils::ShowHelpButton(m_helpButton, TipsUtils::TipsType::EXPEDITION);

    Listen(m_collectEndExpeditionButton, [] { ExpeditionContext::View().OpenConfirmCollectEndExpedition(); });
    UpdateCollectEndButtonStatus();
    Engine::Timers::Every(this, 1, [this](int64_t) { UpdateCollectEndButtonStatus(); });

    const auto begin = IfAlive([this] {
        OpenSearchPoints();
        TipsUtils::OpenHelpTips(TipsUtils::TipsType::EXPEDITION,
                                Core::EasySaveKeyConst::ES_ExpeditionTipsPlayed, /*isFirst=*/true);
    });
    m_background.TryToShow(Background, Background, ExpeditionContext::AddUnloadList,
                           IntoImage(m_WorldMapImage),
                           [begin] { LoadingViewManager::Instance()->CloseLoadingWindow(begin); });
}

void ExpeditionWorldMapView::LoadSearchPoints() {
    const auto pointTemplate =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::ExpeditionSearchPoint_Path);
    if (!pointTemplate) return;
    for (const auto& expedition : Core::Library<ExpeditionManager>()->GetExpeditionMasters()) {
        if (!expedition->Position()) continue; // it has no place on the map
        m_SearchPoints.push_back(
            pointTemplate->Make(m_SearchPointParent).GetComponent<ExpeditionSearchPointHandler>());
        m_SearchPoints.back()->SetSearchPointInfo(expedition);
    }
}

void ExpeditionWorldMapView::OpenSearchPoints() {
    constexpr float Interval = 0.1f;
    float delay = 0;
    for (const auto& point : m_SearchPoints) {
        point->OpenSearchPoint(delay);
        delay += Interval;
    }
}

void ExpeditionWorldMapView::UpdateExpeditionDataAndReopen() {
    ExpeditionContext::View().ShowMapHeader();
    for (const auto& point : m_SearchPoints) point->SetPoint();
    OpenSearchPoints();
}

void ExpeditionWorldMapView::UpdateCollectEndButtonStatus() {
    m_collectEndExpeditionButton->SetInteractable(Core::Library<ExpeditionManager>()->IsAnyBack());
}

} // namespace Gui::Expedition
