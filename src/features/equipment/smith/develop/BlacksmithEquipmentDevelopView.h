#pragma once

#include "features/equipment/smith/BlacksmithRules.h"
#include "ui/SlidingPage.h"

#include <vector>

namespace CoreManager::Equipment {
struct EquipmentCreateResultModel;
}
namespace Engine {
class Button;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class EndlessList;
class EquipFilterSortController;
} // namespace Gui

namespace Gui::Blacksmith {

class BlacksmithEquipmentDevelopInfoView;

// Crafting: what is being made and what could be, in one list, with the chosen recipe beside it. What is
// finished keeps its place until it is taken out.
class BlacksmithEquipmentDevelopView : public SlidingPage {
    COMPONENT(BlacksmithEquipmentDevelopView)
public:
    using Entry = BlacksmithRules::CreateEntry;

    void OnStart() override; // hints of the first visit

    void OpenEquipDevelopmentView(Callback closed);
    void RefreshList();

    // For the list's cells
    void SelectRecipeItem(const Entry& recipe);
    void UpdateRecipeItemPossession(); // the player may have got materials
    // For crystals, after a question that shows the picture.
    void FinishDevelopNow(const Entry& slot, const Engine::Ptr<Engine::Picture>& picture);
    void CollectDevelopFinishedEquipment(const Entry& slot);

private:
    using CreateResults = std::vector<Engine::Ptr<CoreManager::Equipment::EquipmentCreateResultModel>>;

    void LoadFilterSortTemplate();
    void CheckButtonStatus();
    void SetDevelopAmount();
    void ActiveDataPanel(bool isSelected);
    void ForgetSelection(); // something has begun or ended

    void OnClickEquipmentDevelop();
    void EquipmentDevelopStart();
    void ApplyFinishDevelopNow(const Entry& slot);
    void DevelopEquipmentFinished(const CreateResults& results);

    Engine::Ref<Engine::SceneObject> m_filterBaseWindow;
    Engine::Ref<BlacksmithEquipmentDevelopInfoView> m_blacksmithEuipmentDetailInfo;
    Engine::Ref<Engine::SceneObject> m_equipmentNotSelectedMessage, m_noHaveRecipeMessage;
    Engine::Ref<Engine::Label> m_developAmount;
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Button> m_makeEquipmentButton, m_helpButton;
    Engine::Ref<EquipFilterSortController> m_equipFilterSortController;

    bool m_isFilterReady = false;
    Entry m_selectedUserRecipe;
};

} // namespace Gui::Blacksmith
