#pragma once

#include "features/town/records/UserTownUnitModel.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Particles;
class Picture;
class SpriteRenderer;
} // namespace Engine

namespace Gui::Town {

class MapCharacterController;

// The bubble over a character's head: a heart to collect, a friend's gift, or a light bulb for a proposal.
// The map receives its taps, so that a collecting stroke can also start on a bubble; the character then calls
// Press.
class MapCharacterHudController : public Core::BaseBehaviour {
    COMPONENT(MapCharacterHudController)
public:
    using ActionType = CoreManager::Town::TownUnitActionType;

    void OpenHud(Engine::Ref<MapCharacterController> character); // after a moment; ignored without an offer
    void CloseHud();
    bool IsHudOpened() const { return m_isHudOpened; }
    ActionType GetHudType() const { return m_hudType; }

    void Press();      // presses the visible button
    void SelectUnit(); // passes a tap on to the character
    void CollectItemByDrag();
    void ShowHeartEffect();

    void OnCreated() override;
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::Button> ButtonOf(ActionType type) const;
    void SetOpened(bool isOpened);
    void OnClickCollectHeart();
    void OnClickCollectItem();
    void OnClickSuggestion();

    Engine::Ref<Engine::SceneObject> m_buttonParent;
    Engine::Ref<Engine::Button> m_heartCollect, m_itemCollect, m_suggestion;
    Engine::Ref<Engine::Particles> m_hartEffect;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Ref<MapCharacterController> m_characterController;
    ActionType m_hudType = ActionType::NONE;
    bool m_isHudOpened = false;
    Engine::Tween m_tween;
};

} // namespace Gui::Town
