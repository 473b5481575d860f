#include "ui/windows/FilterSortBar.h"

#include "engine/stage/SceneObject.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/windows/SortWindowController.h"

namespace Gui {

COMPONENT_TYPE(FilterSortBar, Core::BaseBehaviour, FIELD("filterButton", m_filterButton),
               FIELD("filter", m_filterController), FIELD("sortButton", m_sortButton),
               FIELD("sort", m_sortController));

void FilterSortBar::Initiallize(Callback changeCallBack, const std::vector<std::string>& sortTitles,
                                int32_t defaultSortIndex, Engine::Ref<Engine::SceneObject> baseWindow) {
    m_changeCallBack = std::move(changeCallBack);
    m_baseWindow = baseWindow;
    m_filterTypeModel = Engine::MakePtr<FilterTypeModel>();
    m_sortTypeModel.InitializeModel(defaultSortIndex);
    m_filterController->InitiallizeController([this](const Engine::Ptr<FilterTypeModel>& chosen) {
        m_filterTypeModel = chosen;
        m_changeCallBack();
    });
    m_sortController->InitiallizeCommonController(
        sortTitles,
        [this](const SortTypeModel& chosen) {
            m_sortTypeModel = chosen;
            m_changeCallBack();
        },
        defaultSortIndex);
    AddEventListener(true);
    OpenParent();
}

void FilterSortBar::AddEventListener(bool isActive) {
    m_filterButton->Clicked.RemoveAll();
    m_sortButton->Clicked.RemoveAll();
    if (!isActive) return;
    Listen(m_filterButton, Core::SeType::None, [this] { Toggle(WindowType::Filter); });
    Listen(m_sortButton, Core::SeType::None, [this] { Toggle(WindowType::Sort); });
}

void FilterSortBar::OpenParent() {
    m_currentWindow = WindowType::Base;
    ChangeOpenWindow();
}

void FilterSortBar::Toggle(WindowType window) {
    m_currentWindow = m_currentWindow == window ? WindowType::Base : window;
    ChangeOpenWindow();
    Core::Sound::SoundManager::Instance()->PlaySe(
        m_currentWindow == WindowType::Base ? Core::SeType::WindowClose : Core::SeType::WindowOpen);
}

void FilterSortBar::ChangeOpenWindow() {
    const bool isFilter = m_currentWindow == WindowType::Filter, isSort = m_currentWindow == WindowType::Sort;
    m_baseWindow->SetActive(m_currentWindow == WindowType::Base);
    m_filterController->Host().SetActive(isFilter);
    m_sortController->Host().SetActive(isSort);
    m_filterButton->Host().GetComponent<UITabButton>()->SetOnImage(isFilter);
    m_sortButton->Host().GetComponent<UITabButton>()->SetOnImage(isSort);
}

} // namespace Gui
