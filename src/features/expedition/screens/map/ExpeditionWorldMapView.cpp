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

constexpr char Background[] = "quest_bg_102";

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
                                Core::EasySaveKeyConst::ES_ExpeditionTipsPlayed, true);
    });
    m_background.TryToShow(Background, Background, ExpeditionContext::AddUnloadList,
                           IntoImage(m_WorldMapImage),
                           [begin] { LoadingViewManager::Instance()->CloseLoadingWindow(begin); });
}

void ExpeditionWorldMapView::LoadSearchPoints() {
    const auto point =
        Engine::Resources::Load<Engine::ObjectTemplate>(TemplatePathConstants::ExpeditionSearchPoint_Path);
    if (!point) return;
    for (const auto& expedition : Core::Library<ExpeditionManager>()->GetExpeditionMasters()) {
        if (!expedition->Position()) continue;
        m_SearchPoints.push_back(
            point->Make(m_SearchPointParent).GetComponent<ExpeditionSearchPointHandler>());
        m_SearchPoints.back()->SetSearchPointInfo(expedition);
    }
}

void ExpeditionWorldMapView::OpenSearchPoints() {
    float delay = 0;
    for (const auto& point : m_SearchPoints) {
        point->OpenSearchPoint(delay);
        delay += 0.1f;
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
