#include "features/mission/screens/MissionRewardWindow.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/RewardTile.h"
#include "features/mission/screens/MissionContext.h"
#include "texts/CommonMessages.h"

namespace Gui::Mission {

COMPONENT_TYPE(MissionRewardWindow, PopupWindowBase, FIELD("icon", m_icon),
               OPTIONAL_FIELD("title", m_titleLabel), FIELD("text", m_itemDataText));

void MissionRewardWindow::Open(const CommonItemModel& reward, const std::string& missionName) {
    RewardTile::Show(*m_icon, reward, MissionContext::AddUnloadList);
    if (m_titleLabel) m_titleLabel->SetText(missionName);
    const std::string name = reward.ShortName();
    m_itemDataText->SetText(
        reward.Count > 0 ? Engine::Format(MessageConstants::ItemNameAndNum, name, reward.Count) : name);
    PopupWindowBase::Open();
}

} // namespace Gui::Mission
