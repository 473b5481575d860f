#include "features/town/widgets/map/MapCharacterController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/Random.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/figure/Figure.h"
#include "engine/text/Format.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/MapCharacterHudController.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/LibraryManager.h"
#include "framework/ListUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/Screens.h"
#include "texts/HomeMessages.h"
#include "ui/SkeletonScaleUtils.h"

namespace Gui::Town {

using Core::Library;
using CoreManager::Town::TownUnitActionType;
using Engine::Random;
using Engine::Vector2;

COMPONENT_TYPE(MapCharacterController, Core::BaseBehaviour, FIELD("hud", m_hudView),
               FIELD("figure", m_skeleton), FIELD("shadow", m_shadow), OPERATION(SelectUnit),
               OPERATION(CollectItemByDrag));

void MapCharacterController::InitMiniCharacter(Engine::Ref<MapCharacterManager> manager,
                                               Engine::Ref<GridManager> gridManager, const Unit& unit,
                                               int32_t index) {
    m_mapCharacterManager = manager;
    m_gridManager = gridManager;
    m_userTownUnitModel = unit;
    m_index = index;
    const auto characters = Library<CoreManager::Character::CharacterManager>();
    m_master = characters->GetCharacterMasterModel(unit->CharacterId);
    if (!m_master) return; // unknown character
    if (!TownMap::Of(*this).Screen().IsFriendTown())
        m_userCharacterModel = characters->GetUserCharacter(unit->CharacterCd);
    const int32_t asset = m_master->CharacterAssetname;
    m_figure.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, asset),
                  Screens::UnloadListOf(*this), [this](const Engine::Ptr<Engine::FigureAsset>& figure) {
                      m_skeleton->SetCharacter(figure);
                      if (figure) Start();
                  });
}

void MapCharacterController::Start() {
    m_shadow->SetEnabled(true);
    SkeletonScaleUtils::ChangeMapShadowScale(m_shadow->Host(), std::to_string(m_master->CharacterAssetname));
    if (TownMap::Of(*this).Screen().HasOffers()) m_hudView->OpenHud(this);
    const auto& roads = m_gridManager->GetRoadGridList();
    if (roads.empty()) return;
    m_startGrid = Core::ListUtils::GetAtRandom(roads);
    Host().SetWorldPosition(m_startGrid->GetGridPosition());
    SortingOrder();
    CheckCharacterNextAction();
}

void MapCharacterController::ShowOffer(const Unit& unit) {
    m_userTownUnitModel = unit;
    if (m_startGrid && !m_hudView->IsHudOpened()) m_hudView->OpenHud(this);
}

// What to do next

void MapCharacterController::Stop() {
    m_MotionRoutine.Stop();
    m_CharaMoveTween.Kill();
    m_awakening.Dispose();
}

void MapCharacterController::CheckCharacterNextAction() {
    Stop();
    m_moveCount = 0;
    m_isAsleep = false;
    const bool isWalking = Random::Integer(0, 100) > 40;
    if (isWalking) {
        m_skeleton->SetSpeed(0.67f); // matches the walking speed, so that the feet don't slide
        m_skeleton->Play("walk", /*isLooping=*/true);
        m_endGrid = Core::ListUtils::GetAtRandom(m_gridManager->GetRoadGridList());
        return MoveCharacterPosition();
    }

    constexpr const char* Poses[] = {"rove", "sleep", "idle"};
    const std::string pose = Poses[Random::Integer(0, 3)];
    const float minSeconds = pose == "sleep" ? 4 : 2;
    m_MotionRoutine = StartRoutine(PlayWaitMotion(pose, Random::Float(minSeconds, minSeconds + 2)));
}

Engine::Routine MapCharacterController::PlayWaitMotion(std::string pose, float duration) {
    m_skeleton->SetSpeed(1);
    m_skeleton->Play(pose, /*isLooping=*/true);
    m_isAsleep = pose == "sleep";
    co_await Engine::Seconds(duration);
    if (m_isAsleep)
        WakeUp();
    else
        CheckCharacterNextAction();
}

void MapCharacterController::WakeUp() {
    m_isAsleep = false;
    m_skeleton->Play("bow", /*isLooping=*/false);
    m_awakening =
        m_skeleton->OnCompleted.Add(this, [this](const std::string&) { CheckCharacterNextAction(); });
}

// Of the neighbouring roads, except the one that the character comes from, returns the one that is nearest to
// the destination.
Engine::Ref<GridHandler> MapCharacterController::NextRoad() const {
    const auto distance = [this](const GridHandler& cell) {
        return (cell.GetGridVectorIndexNo() - m_endGrid->GetGridVectorIndexNo()).Length();
    };
    Engine::Ref<GridHandler> nearest;
    for (const auto& road : m_startGrid->GetTenRountGridIndexs(*m_gridManager)) {
        if (road == m_prevGrid) continue;
        if (!nearest || distance(*road) < distance(*nearest)) nearest = road;
    }
    return nearest;
}

// Moves on by one cell.
void MapCharacterController::MoveCharacterPosition() {
    ++m_moveCount;
    const Engine::Ref<GridHandler> next = NextRoad();
    if (!next) {
        const bool canTurnBack = static_cast<bool>(m_prevGrid);
        m_prevGrid = {}; // allows the next walk to turn back
        if (canTurnBack) return CheckCharacterNextAction();
        m_MotionRoutine = StartRoutine(PlayWaitMotion("idle", Random::Float(2, 4)));
        return;
    }

    m_skeleton->SetFlip(Host().WorldPosition().X > next->GetGridPosition().X);
    const auto arrive = [this, next] {
        m_prevGrid = m_startGrid;
        m_startGrid = next;
        const bool goesOn = m_moveCount < MaxMoveCount && !(m_startGrid == m_endGrid);
        if (goesOn)
            MoveCharacterPosition();
        else
            CheckCharacterNextAction();
    };
    constexpr float SecondsPerCell = 4;
    m_CharaMoveTween = Engine::Tweens::Move(Host(), next->GetGridPosition(), SecondsPerCell)
                           .SetEase(Engine::Ease::Linear)
                           .OnStep([this] { SortingOrder(); })
                           .OnComplete(arrive);
}

void MapCharacterController::SortingOrder() {
    const float y = Host().WorldPosition().Y;
    // On the scale of MapOrder, but in steps of 10, which leaves room to order characters at the same height.
    m_baseSortingOrder = 3000 + 10 * static_cast<int32_t>(-10 * y);
    const int32_t order = m_mapCharacterManager->GetSortingOrder(m_baseSortingOrder, m_index);
    m_skeleton->SetSortingOrder(order);
    m_shadow->SetSortingOrder(order - 1); // behind the figure
}

void MapCharacterController::PlayReaction() {
    Stop();
    if (m_isAsleep) return WakeUp();
    m_MotionRoutine = StartRoutine(PlayWaitMotion("rove", Random::Float(2, 4)));
}

void MapCharacterController::ReloadAction(Engine::Ref<GridManager> gridManager) {
    m_gridManager = gridManager;
    if (!m_startGrid) return; // still loading
    const Vector2 place = Host().WorldPosition();
    m_startGrid = gridManager->GetGridHandlerByPosition(place.X, place.Y);
    m_prevGrid = {};
    PlayReaction(); // also ends the walk on the old map
}

// Touches

void MapCharacterController::SelectUnit() {
    if (!m_startGrid) return; // still loading
    PlayReaction();
    if (!m_hudView->IsHudOpened()) return SlideOpenUnitMenu();
    m_hudView->Press();
    TownMap::Of(*this).mapCameraTouchController->CancelPickupUnit();
}

void MapCharacterController::CollectItemByDrag() {
    if (!m_hudView->IsHudOpened() || m_hudView->GetHudType() != TownUnitActionType::FEALTY_UP_SELF) return;
    TownMap::Of(*this).mapItemCollectView->RegistUnitCd(m_userTownUnitModel->CharacterCd, [this] {
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Hello);
        m_hudView->CloseHud();
        m_hudView->ShowHeartEffect();
    });
}

void MapCharacterController::SlideOpenUnitMenu() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    const auto& own = m_userCharacterModel;
    const bool isGuest = !own;
    const Unit& unit = m_userTownUnitModel;
    const std::string name = unit->FriendUserName.empty() ? m_master->CharacterName
                                                          : unit->FriendUserName + '\n' + unit->CharacterName;
    const auto showDetails = [own] { Barrack::BarrackContext::OpenDetailOf(MoveScenePoint::Home, own); };
    TownMap::Of(*this).Screen().GetTownWindows()->mapObjectControllerMenuView->OpenCharacterControlPanel(
        m_master, name, isGuest ? 0 : own->Loyalty, isGuest ? 0 : own->MaxLoyalty(), isGuest,
        {{MessageConstants::HomeInfoPanelButton_Info, showDetails}});
}

// Results of proposals. The callbacks may refer to the screen, which outlives the map.

void MapCharacterController::BackupParamter() {
    m_skillLevelBefore = m_userCharacterModel ? m_userCharacterModel->SkillLevel : 0;
    const auto facility =
        Library<CoreManager::Town::TownManager>()->GetUserFacility(m_master->ProposalFacilityId);
    m_facilityBefore = facility ? Engine::MakePtr<CoreManager::Town::UserFacilityModel>(*facility) : nullptr;
}

bool MapCharacterController::Proposes(const CoreManager::Town::UserFacilityModel& facility) const {
    return m_hudView->GetHudType() == TownUnitActionType::PROPOSAL_BUILD &&
           m_master->ProposalFacilityId == facility.FacilityId;
}

void MapCharacterController::Proposal(const CoreManager::Town::TownProposalResultModel& result) {
    if (m_userCharacterModel && result.ActionType == TownUnitActionType::PROPOSAL_SKILL) return ShowSkill();
    if (m_userCharacterModel && result.ActionType == TownUnitActionType::PROPOSAL_EQUIPMENT)
        return ShowRecipe();
    if (result.ActionType == TownUnitActionType::PROPOSAL_BUILD) return ShowFacility(result.AddTownLevel);
    TownMap::Of(*this).Screen().SetAllTapEvent(true); // there is nothing to show
}

void MapCharacterController::ShowSkill() {
    const TownMap& map = TownMap::Of(*this);
    const auto& character = *m_userCharacterModel;
    map.mapMotionView->OpenProposalSkillLevelUpMotion(
        m_master->CharacterAssetname, character.SkillMainMaster ? character.SkillMainMaster->SkillName : "",
        character.SkillText(), m_skillLevelBefore, character.SkillLevel,
        [&screen = map.Screen()] { screen.SetAllTapEvent(true); });
}

void MapCharacterController::ShowRecipe() {
    const TownMap& map = TownMap::Of(*this);
    const auto equipments = Library<CoreManager::Equipment::EquipmentManager>();
    const auto equipment = equipments->GetRecipeEquipmentMainMaster(m_master->ProposalRecipeId);
    if (!equipment) return map.Screen().SetAllTapEvent(true);
    map.mapMotionView->OpenEquipmentRecipeSuggest(
        m_master->CharacterAssetname, *equipment, [&screen = map.Screen()](bool isBlacksmithWanted) {
            screen.SetAllTapEvent(true);
            if (isBlacksmithWanted) Screens::Open(MoveScenePoint::BlacksmithTop, MoveScenePoint::Home);
        });
}

void MapCharacterController::ShowFacility(int32_t addTownLevel) {
    const TownMap& map = TownMap::Of(*this);
    TownScreen& screen = map.Screen();
    const auto facility =
        Library<CoreManager::Town::TownManager>()->GetUserFacility(m_master->ProposalFacilityId);
    if (!facility) return screen.SetAllTapEvent(true);
    map.mapCharacterManager->CheckAndCloseHud(*facility);
    const Callback finish = [&screen, addTownLevel] {
        const Callback enableInput = [&screen] { screen.SetAllTapEvent(true); };
        if (addTownLevel > 0)
            screen.TownMapLevelUp(enableInput);
        else
            enableInput();
    };
    if (m_facilityBefore)
        screen.GrowFacility(facility, m_facilityBefore, finish);
    else
        screen.BuildFacility(facility, finish);
}

} // namespace Gui::Town
