#include "features/equipment/smith/BlacksmithTopView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithTopView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("develop", m_equipmentDevelopmentButton), FIELD("levelup", m_equipmentLevelupButton),
               FIELD("sell", m_sellEquipmentButton), OPTIONAL_FIELD("help", m_helpButton));

void BlacksmithTopView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_Blacksmith);
}

void BlacksmithTopView::OpenBlacksmithTop() {
    ActiveBlacksmithTopView(true);
    for (const auto& button : {m_equipmentDevelopmentButton, m_equipmentLevelupButton, m_sellEquipmentButton})
        button->Clicked.RemoveAll(); // until the menu has opened
    BlacksmithContext::View().SetHeaderInfo(MessageConstants::BlackSmithHeader_Title);
    m_opening = OpenPopupWindow(*m_window, [this] { OpenFinished(); });
}

void BlacksmithTopView::OpenFinished() {
    BlacksmithView& view = BlacksmithContext::View();
    TipsUtils::ShowHelpButton(m_helpButton, TipsUtils::TipsType::BLACKSMITH_TOP_HELP);
    Listen(m_equipmentDevelopmentButton, [&view] {
        view.OpenBlacksmithDevelopmentView([&view] { view.OpenBlacksmithTop(); });
        BlacksmithContext::Say(SmithVoiceLine::CraftingOpened);
    });
    Listen(m_equipmentLevelupButton, [&view] {
        view.OpneBlacksmithLevelupListView();
        BlacksmithContext::Say(SmithVoiceLine::EnhancingOpened);
    });
    Listen(m_sellEquipmentButton,
           [&view] { view.OpenBlacksmithEquipmentSellView([&view] { view.OpenBlacksmithTop(); }); });
}

void BlacksmithTopView::ActiveBlacksmithTopView(bool isActive) {
    m_opening.Kill();
    Host().SetActive(isActive);
}

} // namespace Gui::Blacksmith
