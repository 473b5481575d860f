#pragma once

#include "features/adventure/list/AdvLists.h"
#include "framework/GameBaseView.h"
#include "ui/lists/EndlessList.h"

#include <optional>

namespace Engine {
class Label;
class OpacityGroup;
} // namespace Engine
namespace Gui {
class CommonHeaderCanvasView;
class UITabButtonController;
} // namespace Gui

namespace Gui::ScenarioList {

// A row of either list; it fades in.
class ScenarioListItemContent : public ScrollItemHandler {
    COMPONENT(ScenarioListItemContent)
public:
    void SetItemData(const std::string& title, const std::string& subTitle);
    void SetIsChosen(bool isChosen); // for the area whose stories are shown beside it

    Engine::Ref<Engine::Button> m_button;

private:
    Engine::Ref<Engine::OpacityGroup> m_infoCG;
    Engine::Ref<Engine::Label> m_title, m_subTitle; // areas have no subtitle
    Engine::Ref<Engine::SceneObject> m_chosen;      // marks the chosen area; null for stories
};

// The stories of one area.
class ScenarioListSubListView : public Core::BaseBehaviour {
    COMPONENT(ScenarioListSubListView)
public:
    void SetDetailAdvList(const std::vector<AdvDetailListModel>& stories);

private:
    void ShowRow(ScenarioListItemContent& cell, size_t row);
    static void Play(int32_t advId);

    Engine::Ref<EndlessList> m_list;
    std::vector<AdvDetailListModel> m_detailList;
};

// The areas, on three tabs.
class ScenarioListListView : public Core::BaseBehaviour {
    COMPONENT(ScenarioListListView)
public:
    void SetAdvList(); // loads the stories seen so far
    void Show(AdvCategory tab);

private:
    void ShowRow(ScenarioListItemContent& cell, size_t row);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<ScenarioListSubListView> m_subList;
    std::optional<AdvLists> m_lists;
    AdvCategory m_tabType{};
    std::optional<size_t> m_chosen;
};

class ScenarioListView : public Core::GameBaseView {
    COMPONENT(ScenarioListView)
public:
    void InitiallizeFromService();

private:
    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<UITabButtonController> m_tab;
    Engine::Ref<ScenarioListListView> m_list;
};

} // namespace Gui::ScenarioList
