#pragma once

#include "ui/windows/FilterTypeModel.h"
#include "ui/windows/FilterWindowController.h"
#include "ui/windows/SortTypeModel.h"

#include <string>
#include <vector>

namespace Gui {

class SortWindowController;

// The two buttons beside a list that can be filtered and sorted, and the windows that they open in place of
// the screen's own panel. With each choice the screen builds its list anew.
class FilterSortBar : public Core::BaseBehaviour {
    COMPONENT(FilterSortBar)
public:
    void Initiallize(Callback changeCallBack, const std::vector<std::string>& sortTitles,
                     int32_t defaultSortIndex, Engine::Ref<Engine::SceneObject> baseWindow);
    void OpenParent(); // the screen's own panel again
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
    Engine::Ptr<FilterTypeModel> m_filterTypeModel; // the filter window's own, once it has told of a choice
    SortTypeModel m_sortTypeModel;
    Callback m_changeCallBack;
    WindowType m_currentWindow = WindowType::Base;
};

} // namespace Gui
