#pragma once

#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/FilterWindowController.h"
#include "ui/windows/SortTypeModel.h"

#include <string>
#include <vector>

namespace Gui {

class SortWindowController;

// The filter and sort buttons beside a list, and the windows that they open in place of the screen's own
// panel. The screen rebuilds its list after every choice.
class FilterSortBar : public Core::BaseBehaviour {
    COMPONENT(FilterSortBar)
public:
    void Initiallize(Callback changeCallBack, const std::vector<std::string>& sortTitles,
                     int32_t defaultSortIndex, Engine::Ref<Engine::SceneObject> baseWindow);
    void OpenParent(); // shows the screen's own panel again
    void SwitchBaseWindow(Engine::Ref<Engine::SceneObject> baseWindow) { m_baseWindow = baseWindow; }

    void AddEventListener(bool isActive); // whether the two buttons react

    const FilterTypeModel& GetFilterTypeModel() const { return *m_filterTypeModel; }
    const SortTypeModel& GetSortTypeModel() const { return m_sortTypeModel; }

protected:
    Engine::Ref<FilterWindowController> m_filterController;

private:
    enum class WindowType : int32_t { Base = 0, Filter = 1, Sort = 2 };

    void Toggle(WindowType window);
    void ChangeOpenWindow();

    Engine::Ref<Engine::Button> m_filterButton, m_sortButton; // each with a UITabButton
    Engine::Ref<SortWindowController> m_sortController;
    Engine::Ref<Engine::SceneObject> m_baseWindow;
    Engine::Ptr<FilterTypeModel> m_filterTypeModel; // shared with the filter window after the first choice
    SortTypeModel m_sortTypeModel;
    Callback m_changeCallBack;
    WindowType m_currentWindow = WindowType::Base;
};

} // namespace Gui
