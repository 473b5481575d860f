#pragma once

#include "engine/Event.h"
#include "features/town/records/TownResults.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserCharacterModel;
} // namespace CoreManager::Character
namespace Engine {
class Figure;
class FigureAsset;
class SpriteRenderer;
} // namespace Engine

namespace Gui::Town {

class MapCharacterHudController;

// A character that walks along the town's roads, and sometimes stops to rest or sleep. A bubble over its head
// shows what it has for the player.
class MapCharacterController : public Core::BaseBehaviour {
    COMPONENT(MapCharacterController)
public:
    using Unit = MapCharacterManager::Unit;

    void InitMiniCharacter(Engine::Ref<MapCharacterManager> manager, Engine::Ref<GridManager> gridManager,
                           const Unit& unit, int32_t index);

    void SelectUnit();                // on a tap
    void CollectItemByDrag();         // when the collecting hand touches it
    void ShowOffer(const Unit& unit); // with the server's current data
    void ReloadAction(Engine::Ref<GridManager> gridManager);

    // Shows the result of the character's proposal.
    void Proposal(const CoreManager::Town::TownProposalResultModel& result);
    void BackupParamter(); // saves the current levels, to compare them later

    const Unit& GetUnit() const { return m_userTownUnitModel; }
    MapCharacterHudController& Hud() const { return *m_hudView; }
    bool IsOwn() const { return static_cast<bool>(m_userCharacterModel); } // one of the player's characters
    bool Proposes(const CoreManager::Town::UserFacilityModel& facility) const; // and its bubble is shown
    int32_t GetBaseSortingOrder() const { return m_baseSortingOrder; }
    int32_t GetIndex() const { return m_index; }

    void OnDisabled() override { m_CharaMoveTween.Kill(); }

private:
    static constexpr int32_t MaxMoveCount = 99;

    void Start();
    void CheckCharacterNextAction();
    Engine::Routine PlayWaitMotion(std::string pose, float duration);
    void WakeUp();
    Engine::Ref<GridHandler> NextRoad() const; // null at a dead end
    void MoveCharacterPosition();
    void PlayReaction();
    void SortingOrder();
    void Stop();

    void SlideOpenUnitMenu();
    void ShowSkill();
    void ShowRecipe();
    void ShowFacility(int32_t addTownLevel);

    Engine::Ref<MapCharacterHudController> m_hudView;
    Engine::Ref<Engine::Figure> m_skeleton;
    Engine::Ref<Engine::SpriteRenderer> m_shadow;
    AssetSlot<Engine::FigureAsset> m_figure{*this};

    Unit m_userTownUnitModel;
    Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel> m_master;
    Engine::Ptr<CoreManager::Character::UserCharacterModel> m_userCharacterModel; // null for guests

    Engine::Ref<MapCharacterManager> m_mapCharacterManager;
    Engine::Ref<GridManager> m_gridManager;
    Engine::Ref<GridHandler> m_startGrid, m_endGrid, m_prevGrid;
    int32_t m_moveCount = 0;
    int32_t m_index = 0;
    int32_t m_baseSortingOrder = 0;
    int32_t m_skillLevelBefore = 0;
    TownScreen::Facility m_facilityBefore; // a copy, as the reply changes the original
    bool m_isAsleep = false;
    Engine::RoutineHandle m_MotionRoutine;
    Engine::Tween m_CharaMoveTween;
    Engine::Subscription m_awakening;
};

} // namespace Gui::Town
