#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/windows/SortTypeModel.h"

namespace Engine {
class Button;
}

namespace Gui {

class SortWindowController;

// The button beside a list of friends, and the window that it opens in place of the screen's own panel (the
// part FriendSort). With each choice the screen builds its list anew.
class FriendSortController : public Core::BaseBehaviour {
    COMPONENT(FriendSortController)
public:
    void Initiallize(Callback changeCallBack, Engine::Ref<Engine::SceneObject> baseWindow);
    void OpenParent(); // the screen's own panel again
    const SortTypeModel& GetSortTypeModel() const { return m_sortTypeModel; }

private:
    void ChangeOpenWindow(bool isSort);

    Engine::Ref<Engine::Button> m_sortButton; // with a UITabButton
    Engine::Ref<SortWindowController> m_sortController;
    Engine::Ref<Engine::SceneObject> m_baseWindow;
    SortTypeModel m_sortTypeModel;
};

} // namespace Gui
