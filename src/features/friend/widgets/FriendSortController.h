#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/windows/SortTypeModel.h"

namespace Engine {
class Button;
}

namespace Gui {

class SortWindowController;

// The sort button beside a list of friends, and the window that it opens in place of the screen's own panel
// (the part FriendSort). The screen rebuilds its list after each choice.
class FriendSortController : public Core::BaseBehaviour {
    COMPONENT(FriendSortController)
public:
    void Initiallize(Callback changeCallBack, Engine::Ref<Engine::SceneObject> baseWindow);
    void OpenParent(); // back to the screen's own panel
    const SortTypeModel& GetSortTypeModel() const { return m_sortTypeModel; }

private:
    void ChangeOpenWindow(bool isSort);

    Engine::Ref<Engine::Button> m_sortButton; // its object also needs a UITabButton
    Engine::Ref<SortWindowController> m_sortController;
    Engine::Ref<Engine::SceneObject> m_baseWindow;
    SortTypeModel m_sortTypeModel;
};

} // namespace Gui
