#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

#include <vector>

namespace Gui {

class StandingCharacter;

// The player's leader, who stands on a map and walks from place to place.
class MapNavigator : public Core::BaseBehaviour {
    COMPONENT(MapNavigator)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void StandAt(Engine::Vector3 worldPlace, const UnloadListAction& addUnloadList);
    void AppearChara();
    void DisappearChara(Callback callback = {});
    void CloseCharacter(); // at once

    // Past all of these to the last, untouched. It has gone when it arrives. Hurried, it is there at once.
    void WalkTo(const std::vector<Engine::Vector3>& worldPlaces, bool isHurried, Callback callback);

private:
    void MakeNaviChara();
    void PlayMotion(const char* motion);
    void PopUp();

    Engine::Ref<Engine::SceneObject> m_naviCharaOffset;
    Engine::Ref<StandingCharacter> m_naviChara; // who may still be on the way
    Engine::Tween m_scaling;
};

} // namespace Gui
