#pragma once

#include "features/gacha/records/GachaLineupModel.h"
#include "framework/BaseBehaviour.h"

#include <map>
#include <vector>

namespace Engine {
class Button;
class Label;
class OpacityGroup;
class ScrollView;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
class UITabButtonController;
} // namespace Gui

namespace Gui::Gacha {

// Shows what can be drawn from a gacha, and how likely; the second tab has explanations and notes.
class GachaLineupPopup : public Core::BaseBehaviour {
    COMPONENT(GachaLineupPopup)
public:
    using Lineup = Engine::Ptr<CoreManager::Gacha::GachaLineupModel>;
    using LineupItem = Engine::Ptr<CoreManager::Gacha::GachaLineupItemModel>;

    void OnCreated() override;
    void Open(const std::string& gachaName, const Lineup& lineup, bool isDisplayOdds);

    // First characters, then equipment, then items; within each kind the rarest first.
    static std::vector<LineupItem> InOrder(std::vector<LineupItem> items);

private:
    void SetTitle(const std::string& gachaName, const Lineup& lineup);
    void SetLineup(const CoreManager::Gacha::GachaLineupModel& lineup);
    void SetLineupList(const std::vector<LineupItem>& items);
    Engine::SceneObject& CreateCharacterWindow(int32_t star);
    Engine::SceneObject& AddCopy(const Engine::Ref<Engine::SceneObject>& original,
                                 const Engine::Ref<Engine::SceneObject>& parent);
    void OpenTab(bool isFirst);
    void Close();
    void ResetParameter();

    Engine::Ref<Engine::SceneObject> window, scrollPanel, emptyAlertMessage, oddsWindow, oddsItemParent,
        contentWindow, oddsTemplate, characterRarityTemplate, characterWindowTemplate, itemHandlerTemplate;
    Engine::Ref<Engine::OpacityGroup> scrollPanelCG;
    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::Button> closeButton, m_tab1Button, m_tab2Button;
    Engine::Ref<Engine::Label> m_titleText, m_lineupTitleText, m_explain, m_caution;
    Engine::Ref<UITabButtonController> m_tab;
    std::vector<Engine::Ref<Engine::SceneObject>> m_tab1Group, m_tab2Group;

    std::vector<Engine::Ref<Engine::SceneObject>> m_copies;
    std::map<int32_t, Engine::Ref<Engine::SceneObject>> lineupCharacterWindowList; // by stars
    bool m_isDisplayOdds = false;
};

// An entry of the lineup, with its rate, and marks for a raised rate or limited availability.
class GachaLineupUnitItem : public Core::BaseBehaviour {
    COMPONENT(GachaLineupUnitItem)
public:
    void Init(const GachaLineupPopup::LineupItem& item);

private:
    void SetIcon(const GachaLineupPopup::LineupItem& item);

    Engine::Ref<CommonCharacterIconHandler> charaIcon;
    Engine::Ref<Engine::Label> lineupRate;
    Engine::Ref<Engine::SceneObject> rateUpIcon, limitedIcon;
};

} // namespace Gui::Gacha
