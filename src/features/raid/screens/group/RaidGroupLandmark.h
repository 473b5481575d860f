#pragma once

#include "features/raid/screens/group/RaidGroupViewModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class SpriteLoader;
}

namespace Gui::RaidGroup {

// A team's place on the map. Tapping it shows the members.
class RaidGroupLandmark : public Core::BaseBehaviour {
    COMPONENT(RaidGroupLandmark)
public:
    void OnCreated() override;
    void Setup(const RaidGroupLandMarkViewModel& landmark, bool isRankShown);
    int32_t TeamId() const { return _teamId; }
    bool IsLoading() const;

    // Puts the player's leader here.
    void SetLeaderCharacterSD(Engine::SceneObject& leader);

private:
    Engine::Ref<Engine::SceneObject> _skeletonRoot, m_rank;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<SpriteLoader> _landmarkLoader, _rankLoader;
    int32_t _teamId = 0;
};

} // namespace Gui::RaidGroup
