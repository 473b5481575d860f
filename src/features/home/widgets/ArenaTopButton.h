#pragma once

#include "features/battleContents/records/BattleAreaModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {

// Opens one kind of arena battle. Shows the time left or, while locked, how to unlock it.
class ArenaTopButton : public Core::BaseBehaviour {
    COMPONENT(ArenaTopButton)
public:
    using BattleAreaModel = CoreManager::BattleContents::BattleAreaModel;

    void AddListener(Callback onClick);
    void SetState(bool isOpened, Engine::Ptr<const BattleAreaModel> areaMaster);
    void UpdateCountDown();

    // Have no caller yet.
    void SetCommingSoon(); // until the next SetState
    void SetBadge(bool isActive);

private:
    void SetLabel(const std::string& text);
    std::string GetOpenCondition() const;

    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Label> m_limitTimeText;
    Engine::Ref<Engine::SceneObject> m_lock, m_badge, m_buttonImage;
    Engine::Ref<Engine::Image> m_commingSoon; // in place of m_buttonImage
    Engine::Ptr<const BattleAreaModel> m_areaMaster;
    bool m_isOpened = false;
};

} // namespace Gui
