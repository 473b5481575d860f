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

// The crafting page: pieces in progress and recipes in one list, with the chosen recipe beside it. A finished
// piece keeps its slot until it is collected.
class BlacksmithEquipmentDevelopView : public SlidingPage {
    COMPONENT(BlacksmithEquipmentDevelopView)
public:
    using Entry = BlacksmithRules::CreateEntry;

    void OnStart() override; // shows hints on the first visit

    void OpenEquipDevelopmentView(Callback closed);
    void RefreshList();

    // Called by the list's rows
    void SelectRecipeItem(const Entry& recipe);
    void UpdateRecipeItemPossession(); // after the player may have got materials
    // Finishes a piece for crystals, after a confirmation that shows its picture.
    void FinishDevelopNow(const Entry& slot, const Engine::Ptr<Engine::Picture>& picture);
    void CollectDevelopFinishedEquipment(const Entry& slot);

private:
    using CreateResults = std::vector<Engine::Ptr<CoreManager::Equipment::EquipmentCreateResultModel>>;

    void LoadFilterSortTemplate();
    void CheckButtonStatus();
    void SetDevelopAmount();
    void ActiveDataPanel(bool isSelected);
    void ForgetSelection(); // after a piece was started, finished or collected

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
