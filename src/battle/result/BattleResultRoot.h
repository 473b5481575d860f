#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui::Battle {

class BattleResultViewBase;

// The scene that a battle ends in: what it has brought, over a picture of its place. Then the player returns
// to where the battle was chosen.
class BattleResultRoot : public Core::BaseBehaviour {
    COMPONENT(BattleResultRoot)
public:
    void OnStart() override;

    void Leave(const std::string& sceneName); // once; later calls do nothing

private:
    void Begin();
    void SetResultViewBackGround();
    BattleResultViewBase& View() const;

    Engine::Ref<Engine::Image> m_backgroundImage;
    Engine::Ref<BattleResultViewBase> m_questView, m_pvpView, m_dungeonView;
    Engine::Ref<Engine::SceneObject> m_confetti;
    AssetPlace<Engine::Picture> m_background{*this};
    bool m_isLeaving = false;
};

} // namespace Gui::Battle
