#include "features/equipment/smith/levelup/BlacksmithLevelupListView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithLevelupListView, EquipmentListView, OPTIONAL_FIELD("help", helpButton));

void BlacksmithLevelupListView::OnStart() {
    EquipmentListView::OnStart();
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_BlackLvUp);
    TipsUtils::ShowHelpButton(helpButton, TipsUtils::TipsType::BLACKSMITH_EQUIPMENT_FORTIFY_HELP);
}

void BlacksmithLevelupListView::OnClickLevelup(const UserEquipment& equipment) {
    Afterglow::FadeOutLastFrame(); // the list fades out instead of vanishing
    SetActive(false);
    BlacksmithContext::Say(SmithVoiceLine::PieceChosen);
    BlacksmithView& view = BlacksmithContext::View();
    view.OpenBlacksmithLevelupView(
        equipment, [&view](const auto& enhanced) { view.OpneBlacksmithLevelupListView(enhanced); });
}

void BlacksmithLevelupListView::OnClickCharacterDetail(const UserCharacter& character) {
    Barrack::BarrackContext::OpenEquipmentOf(BlacksmithContext::Point, character, [](const auto&) {
        BlacksmithContext::View().OpneBlacksmithLevelupListView();
    });
}

void BlacksmithLevelupListView::OnClickCharacterListButton() {
    Barrack::BarrackContext::OpenCharacterList(
        BlacksmithContext::Point,
        static_cast<Core::BattleActionType>(m_selectedEquipmentData->MainMaster->BattleUnitType),
        [] { BlacksmithContext::View().OpneBlacksmithLevelupListView(); });
}

} // namespace Gui::Blacksmith
