#include "features/home/widgets/ArenaTopButton.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "texts/QuestMessages.h"
#include "texts/RaidMessages.h"
#include "ui/AssetSlot.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

COMPONENT_TYPE(ArenaTopButton, Core::BaseBehaviour, FIELD("button", m_button), FIELD("time", m_limitTimeText),
               FIELD("lock", m_lock), FIELD("badge", m_badge), FIELD("picture", m_buttonImage),
               FIELD("comingSoon", m_commingSoon));

using CoreManager::BattleContents::BattleAreaOpenType;

void ArenaTopButton::AddListener(Callback onClick) {
    Listen(m_button, std::move(onClick));
}

void ArenaTopButton::SetState(bool isOpened, Engine::Ptr<const BattleAreaModel> areaMaster) {
    m_areaMaster = std::move(areaMaster);
    m_isOpened = isOpened;
    ButtonExtentions::SetInteractableQuick(*m_button, isOpened);
    m_lock->SetActive(!isOpened);
    SetLabel(isOpened ? "" : GetOpenCondition());
    m_buttonImage->SetActive(true);
    m_commingSoon->Host().SetActive(false);
}

void ArenaTopButton::SetCommingSoon() {
    SetState(/*isOpened=*/false, /*areaMaster=*/nullptr);
    m_lock->SetActive(false);
    SetLabel("");
    SetBadge(false);
    m_buttonImage->SetActive(false);
    m_commingSoon->Host().SetActive(true);
    LoadIntoImage(m_commingSoon, AssetBundleNameConst::BundleName_QuestTopButton,
                  AssetBundleNameConst::AssetName_QuestTopButton_CommingSoon);
}

void ArenaTopButton::SetBadge(bool isActive) {
    m_badge->SetActive(isActive);
}

void ArenaTopButton::UpdateCountDown() {
    if (!m_isOpened) return;
    const auto* period = m_areaMaster->GetValidOpenDateModel();
    ButtonExtentions::SetInteractableQuick(*m_button, period != nullptr);
    const bool hasCountdown =
        period && !period->ToDate.empty() && Core::IsOpenNow(period->FromDate, period->ToDate);
    SetLabel(hasCountdown ? Core::ServerTimer::Instance()->GetRemainderDateString(period->ToDate) : "");
}

void ArenaTopButton::SetLabel(const std::string& text) {
    m_limitTimeText->SetText(text);
    m_limitTimeText->Host().Parent()->SetActive(!text.empty());
}

std::string ArenaTopButton::GetOpenCondition() const {
    if (!m_areaMaster || !m_areaMaster->GetValidOpenDateModel()) return "準備中";
    if (m_areaMaster->OpenType == BattleAreaOpenType::USER_RANK)
        return Engine::Format("Lv {0}で解放", m_areaMaster->OpenConditionValue);
    const auto quest = Core::Library<CoreManager::Quest::QuestManager>()->GetQuestMasterData(
        m_areaMaster->OpenConditionValue);
    return Engine::Format(MessageConstants::RaidOpenCondition,
                          quest ? quest->QuestName : MessageConstants::QuestTitle);
}

} // namespace Gui
