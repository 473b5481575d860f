#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui::Battle {

class BattleResultViewBase;

// The scene after a battle. It shows the result over the battle's background; then the player returns to the
// screen where the battle was chosen.
class BattleResultRoot : public Core::BaseBehaviour {
    COMPONENT(BattleResultRoot)
public:
    void OnStart() override;

    void Leave(const std::string& sceneName); // once; later calls do nothing
    // Covers the result while a caller loads the next scene itself. Has no caller yet.
    static void CloseResultPopup();

private:
    void SetResultViewBackGround();
    Engine::Routine Begin();
    BattleResultViewBase& View() const;

    Engine::Ref<Engine::Image> m_backgroundImage;
    Engine::Ref<BattleResultViewBase> m_questView, m_pvpView, m_dungeonView;
    Engine::Ref<Engine::SceneObject> m_confetti;
    bool m_isLeaving = false;
};

} // namespace Gui::Battle
