#include "features/quest/screens/special/UseCleanOutTicket.h"

#include "battle/session/WayToBattle.h"
#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/quest/screens/QuestChecks.h"
#include "features/quest/screens/StaminaCostView.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/QuestMessages.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(UseCleanOutTicket, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("empty", m_emptyWarning), FIELD("ticket", m_ticketImage), FIELD("plus", m_plusButton),
               FIELD("minus", m_minusButton), FIELD("back", m_returnButton), FIELD("skip", m_skipButton),
               FIELD("owned", m_skipTicketPossessionText), FIELD("left", m_restExecuteCountText),
               FIELD("count", m_executeCountText), FIELD("cost", m_cost));

using Core::SeType;
using Engine::Format;

void UseCleanOutTicket::OnCreated() {
    Listen(
        m_plusButton, [this] { OnClickPlus(); }, SeType::MenuSelect);
    Listen(
        m_minusButton,
        [this] {
            m_executeCount = std::max(1, m_executeCount - 1);
            UpdateCleanOutAmountAndButtons();
        },
        SeType::MenuSelect);
    Listen(
        m_returnButton, [this] { ClosePopup(); }, SeType::Cancel);
    Listen(m_skipButton, [this] { OnClickSkip(); });
}

void UseCleanOutTicket::OpenUseSkipPopup(const Quest& userQuestData, Chosen callback) {
    m_userQuestData = userQuestData;
    m_actionCallback = std::move(callback);
    m_executeCount = 1;
    const int32_t ticket = userQuestData->Mst_QuestData->SkipItemId;
    m_remainderSkipTicketPossession =
        Core::Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(ticket);
    m_ticket.ShowFrom(AssetBundleNameConst::BundleName_Item,
                      Format(AssetBundleNameConst::AssetName_Item, ticket), {}, Onto(m_ticketImage));
    m_emptyWarning->SetActive(m_remainderSkipTicketPossession < 1);
    Host().SetActive(true);
    UpdateCleanOutAmountAndButtons();
    OpenPopupWindow(*m_window);
}

void UseCleanOutTicket::UpdateCleanOutAmountAndButtons() {
    using namespace MessageConstants;
    const int32_t owned = m_remainderSkipTicketPossession;
    const int32_t left = owned - m_executeCount;
    const int32_t allowed =
        std::min(m_userQuestData->GetRestPlayCount(), m_userQuestData->GetRestSkipCount());
    const bool isAllowed = owned > 0 && allowed >= m_executeCount;
    m_plusButton->SetInteractable(isAllowed && left >= 1 && m_executeCount < MAX_TICKET_USE_AVAILABLE_LIMIT);
    m_minusButton->SetInteractable(owned > 0 && m_executeCount >= 2);
    m_skipButton->SetInteractable(isAllowed);

    const std::string tickets = owned == 0 ? "0" : Format(CleanOutItemPossession, owned, left);
    m_skipTicketPossessionText->SetText(left < 0 ? Format("<color=red>{0}</color>", tickets) : tickets);
    m_restExecuteCountText->SetText(m_userQuestData->IsNoLimitPlay() && m_userQuestData->IsNoLimitSkip()
                                        ? NoLimitAvailableCount
                                        : Format(LimitAvailableCount, allowed));
    m_executeCountText->SetText(
        Format(NoLimitSkip, m_executeCount, std::min(owned, MAX_TICKET_USE_AVAILABLE_LIMIT)));
    m_cost->Show(*m_userQuestData->Mst_QuestData, m_executeCount);
}

void UseCleanOutTicket::OnClickPlus() {
    using namespace MessageConstants;
    const auto refuse = [this](const char* why) {
        AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, why, "", Button_Close);
        m_plusButton->SetInteractable(false);
    };
    const int32_t wanted = m_executeCount + 1;
    if (m_remainderSkipTicketPossession < wanted) return refuse(NotEnoughRemainderCleanOutTicket);
    if (!m_userQuestData->IsNoLimitPlay() && m_userQuestData->GetRestPlayCount() < wanted)
        return refuse(OverPlayCount);
    m_executeCount = std::min(wanted, MAX_TICKET_USE_AVAILABLE_LIMIT);
    if (!m_userQuestData->IsNoLimitSkip())
        m_executeCount = std::min(m_executeCount, m_userQuestData->GetRestSkipCount());
    UpdateCleanOutAmountAndButtons();
}

bool UseCleanOutTicket::TellOfLimits() {
    using namespace MessageConstants;
    const auto tell = [this](const std::string& why) {
        AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, why, "", Button_Back,
                                                      [this] { ClosePopup(); });
        return true;
    };
    if (m_remainderSkipTicketPossession < m_executeCount) return tell(NotEnoughRemainderCleanOutTicket);
    if (m_userQuestData->CheckSkipMoreOfToday(m_executeCount)) return false;
    const int32_t rest = m_userQuestData->Mst_QuestData->MaxSkipInDay - m_userQuestData->TodaySkipCount;
    if (rest <= 0) return tell(CanNotCleanOutQuest);
    if (rest >= m_executeCount) return false; // the last ones of today
    m_executeCount = rest;
    UpdateCleanOutAmountAndButtons();
    return tell(Format(CanUseCleanOutTicketToQuest, rest));
}

void UseCleanOutTicket::OnClickSkip() {
    if (TellOfLimits()) return;
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    if (user.Stamina() <
        QuestChecks::GetCampaignStaminaCost(*m_userQuestData->Mst_QuestData) * m_executeCount)
        return QuestChecks::OfferStamina();
    if (Battle::WayToBattle::TellOfFullBoxes(MoveScenePoint::Quest)) return;
    ClosePopup([this] { m_actionCallback(m_executeCount); });
}

void UseCleanOutTicket::ClosePopup(Callback closed) {
    ClosePopupWindow(*m_window, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        if (closed) closed();
    });
}

} // namespace Gui::Quest
