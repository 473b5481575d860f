#pragma once

#include "features/equipment/smith/BlacksmithContext.h"
#include "framework/GameBaseView.h"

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

// Holds the pages of the blacksmith's scene and switches between them.
class BlacksmithView : public Core::GameBaseView {
    COMPONENT(BlacksmithView)
public:
    using Equipment = BlacksmithContext::UserEquipment;

    void InitiallizeFromService();
    void OnEnabled() override; // loads the blacksmith's voice
    void OnDisabled() override;

    void OpenBlacksmithTop(); // the menu, to which the pages return
    void OpenBlacksmithDevelopmentView(Callback closed);
    void OpneBlacksmithLevelupListView(const Equipment& selected = {});
    void OpenBlacksmithLevelupView(const Equipment& equipment, BlacksmithContext::Returned returned);
    void OpenBlacksmithEquipmentSellView(Callback closed);

    // Without an action, the back button leaves the blacksmith.
    void SetHeaderInfo(const std::string& title, Callback returnAction = {});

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
