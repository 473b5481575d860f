#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <vector>

namespace Gui {

class StandingCharacter;

// The player's leader as a figure that stands on a map and walks from place to place.
class MapNavigator : public Core::BaseBehaviour {
    COMPONENT(MapNavigator)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void StandAt(Engine::Vector3 worldPlace, const UnloadListAction& addUnloadList);
    void AppearChara();
    void DisappearChara(Callback callback = {});
    void CloseCharacter(); // without animation

    // Walks along these places and disappears at the last one. Touches are disabled meanwhile. `isHurried`
    // skips the walk.
    void WalkTo(const std::vector<Engine::Vector3>& worldPlaces, bool isHurried, Callback callback);

private:
    void MakeNaviChara();
    void PlayMotion(const char* motion);
    void PopUp();

    Engine::Ref<Engine::SceneObject> m_naviCharaOffset;
    Engine::Ref<StandingCharacter> m_naviChara; // its figure may still be loading
    Engine::Tween m_scaling;
};

} // namespace Gui
