#include "features/town/widgets/map/MapItemCollectView.h"

#include "engine/stage/SceneObject.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/TapEffectControll.h"

namespace Gui::Town {

using Core::Library;
using CoreManager::Town::TownManager;

COMPONENT_TYPE(MapCollectColliderHandler, Engine::Component);
COMPONENT_TYPE(MapItemCollectView, Core::BaseBehaviour, FIELD("hand", m_hand));

void MapCollectColliderHandler::OnContact(Engine::SceneObject& other) {
    if (other.Tag() == "TownCharacter") other.Send("CollectItemByDrag");
}

void MapItemCollectView::RegistUnitCd(const std::string& characterCd, const Callback& callback) {
    if (characterCd.empty() || IsContainResistlist_Character(characterCd)) return;
    if (callback) callback();
    m_townUnitCds.push_back(characterCd);
}

bool MapItemCollectView::IsContainResistlist_Character(const std::string& characterCd) const {
    return std::ranges::find(m_townUnitCds, characterCd) != m_townUnitCds.end();
}

void MapItemCollectView::StartConnecting() {
    m_isConnecting = true;
    TownMap::Of(*this).Screen().SetAllTapEvent(false);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

void MapItemCollectView::StopConnecting() {
    m_isConnecting = false;
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Nothing was collected, so the bubbles appear again.
void MapItemCollectView::OnRequestFailed() {
    StopConnecting();
    TownMap::Of(*this).Screen().SetAllTapEvent(true);
    TownMap::Of(*this).mapCharacterManager->ShowOffersAgain();
}

void MapItemCollectView::CollectStart() {
    // Empty the batch first: disabling input ends the current stroke, which calls this function again.
    const std::vector<std::string> townUnitCds = std::exchange(m_townUnitCds, {});
    if (townUnitCds.empty()) return;

    const auto& player = CoreManager::User::Player();
    m_collectViewModel = {.beforePopulation = player.UserTown->TownPopulationMaster,
                          .beforePeople = player.UserTown->Population};
    TownMap::Of(*this).Screen().SetBefreFacility();
    StartConnecting();
    const auto showGains = IfAlive([this](const auto& result) {
        StopConnecting(); // AddPeople enables input again
        const auto& town = *CoreManager::User::Player().UserTown;
        m_collectViewModel.afterPopulation = town.TownPopulationMaster;
        m_collectViewModel.afterPeople = town.Population;
        TownMap::Of(*this).Screen().AddPeople(result, m_collectViewModel);
    });
    Library<TownManager>()->Collect(/*facilityCds=*/{}, townUnitCds, showGains,
                                    IfAlive([this] { OnRequestFailed(); }));
}

void MapItemCollectView::Proposal(const CoreManager::Town::UserTownUnitModel& unit,
                                  ProposalCallback callback) {
    ResetCollectTargets();
    StartConnecting();
    const auto passOn = IfAlive([this, callback = std::move(callback)](const auto& result) {
        StopConnecting(); // the callback enables input again
        callback(result);
    });
    Library<TownManager>()->Proposal(unit.CharacterCd, passOn, IfAlive([this] { OnRequestFailed(); }));
}

// The hand

void MapItemCollectView::OpenHand(Engine::Vector2 worldPoint) {
    UpdateHandPoint(worldPoint);
    m_hand->SetActive(true);
    TapEffectControll::Instance()->PlayHoldEffect();
}

void MapItemCollectView::UpdateHandPoint(Engine::Vector2 worldPoint) {
    m_hand->SetWorldPosition({worldPoint.X, worldPoint.Y});
    // Keep the same size on screen at any zoom.
    constexpr float ZoomOfFullSize = 8;
    m_hand->SetLocalScale(TownMap::Of(*this).mapCameraTouchController->GetCamZoom() / ZoomOfFullSize);
}

void MapItemCollectView::CloseHand() {
    m_hand->SetActive(false);
    TapEffectControll::Instance()->StopHoldEffect();
}

} // namespace Gui::Town
