#pragma once

#include "engine/Ptr.h"
#include "framework/GameBaseView.h"
#include "scenes/MoveScenePoint.h"

#include <string>

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Gui {
class CommonHeaderCanvasView;
class GettingResourcesView;
class UseItemGlobalPopupView;
} // namespace Gui

namespace Gui::Blacksmith {

class BlacksmithBackgroundView;
class BlacksmithEquipmentDevelopView;
class BlacksmithEquipmentSellView;
class BlacksmithLevelupListView;
class BlacksmithLevelupView;
class BlacksmithTopView;
class DevelopConfirmView;
class DevelopMotionView;
class DevelopResultView;

// The pages of the blacksmith's scene, and how they give way to each other. Each page is told from where it
// was opened, and leads back there: BarrackTop stands for the choice between them.
class BlacksmithView : public Core::GameBaseView {
    COMPONENT(BlacksmithView)
public:
    using Equipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void InitiallizeFromService();
    void OnEnabled() override; // the blacksmith has a voice

    void OpenBlacksmithTop();
    void OpenBlacksmithDevelopmentView(MoveScenePoint fromScene);
    void OpneBlacksmithLevelupListView(MoveScenePoint fromScene);
    void OpenBlacksmithEquipmentSellView(MoveScenePoint fromScene);
    void OpenBlacksmithLevelupView(const Equipment& equipment, MoveScenePoint fromScene);

    // The list of what can be enhanced. It closes to the choice between the pages.
    void OpenLevelupList(const Equipment& selected);
    void CloseLevelupList();

    // Without an action, the button back leaves the blacksmith.
    void SetHeaderInfo(const std::string& title, Callback returnAction = {});
    void BackToFromScene(); // the screen that has opened this one
    // Where something was to be sold to go on there: the screen looks anew at what is owned.
    void BackToTheQuestConfirm();
    void BackToPvpConfirm();
    void BackToDungeonConfirm();

    BlacksmithBackgroundView& Background() const { return *blacksmithBackgroundView; }
    BlacksmithLevelupView& Levelup() const { return *blacksmithLevelupView; }
    DevelopConfirmView& Confirm() const { return *blacksmithDevelpConfirmPopupView; }
    DevelopMotionView& Motion() const { return *developMotionView; }
    DevelopResultView& Result() const { return *blacksmithDevelopResultPopuView; }
    UseItemGlobalPopupView& UseItem() const { return *blacksmithUseItemPopupView; }
    GettingResourcesView& GettingResources() const { return *gettingResourcesView; }

private:
    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<BlacksmithBackgroundView> blacksmithBackgroundView;
    Engine::Ref<BlacksmithTopView> blacksmithTopView;
    Engine::Ref<BlacksmithEquipmentDevelopView> blacksmithEquipmentDevelopView;
    Engine::Ref<BlacksmithEquipmentSellView> blacksmithEquipmentSellView;
    Engine::Ref<BlacksmithLevelupListView> blacksmithLevelupListView;
    Engine::Ref<BlacksmithLevelupView> blacksmithLevelupView;
    Engine::Ref<DevelopConfirmView> blacksmithDevelpConfirmPopupView;
    Engine::Ref<DevelopResultView> blacksmithDevelopResultPopuView;
    Engine::Ref<DevelopMotionView> developMotionView;
    Engine::Ref<UseItemGlobalPopupView> blacksmithUseItemPopupView;
    Engine::Ref<GettingResourcesView> gettingResourcesView;
};

} // namespace Gui::Blacksmith
