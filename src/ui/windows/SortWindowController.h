#pragma once

#include "engine/draw/Label.h"
#include "framework/BaseBehaviour.h"
#include "framework/sound/SeType.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/windows/SortTypeModel.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

// The window in which the player chooses a sort key and a direction. It only reports the choice; sorting is
// up to the list's owner. The objects of the key buttons are called "0", "1", ...
class SortWindowController : public Core::BaseBehaviour {
    COMPONENT(SortWindowController)
public:
    using ReturnAction = std::function<void(const SortTypeModel&)>;

    // Shows one button per title. The direction stays as last chosen.
    void InitiallizeCommonController(const std::vector<std::string>& buttonTitle, ReturnAction callback,
                                     int32_t defaultindex);

    void OnClickCommonButton(const std::string& nameData);
    void OnClickCommonDescendButton() { ChooseDirection(true); }
    void OnClickCommonAscendButton() { ChooseDirection(false); }
    void OnClickCommonResetButton();

private:
    void ChooseDirection(bool descend);
    void Report(bool isReset, Core::SeType sound);

    Engine::Ref<UITabButtonController> m_paramsTabController, m_sortTabController;
    std::vector<Engine::Ref<Engine::Label>> m_buttonTitles;
    std::vector<Engine::Ref<Engine::Button>> m_sortTypeButtons;
    Engine::Ref<Engine::Button> m_descendingOrderButton, m_ascendingOrderButton, m_resetButton;
    bool m_descend = true;
    ReturnAction m_returnCommonAction;
    int32_t m_pushButtonIndex = 0;
    int32_t m_defaultIndex = 0;
};

// A sort window that only offers a choice of direction.
class SimpleSortController : public Core::BaseBehaviour {
    COMPONENT(SimpleSortController)
public:
    void Initiallize(Callback changeCallBack);
    void SortControllerAction(const SortTypeModel& sortTypeModel); // called with each choice in the window
    const SortTypeModel& GetSortTypeModel() const { return m_sortTypeModel; }

private:
    Engine::Ref<SortWindowController> m_sortController;
    SortTypeModel m_sortTypeModel;
    Callback m_changeCallBack;
};

} // namespace Gui
