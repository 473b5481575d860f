#include "features/quest/screens/special/UseCleanOutTicket.h"

#include "battle/session/BattleLauncher.h"
#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/quest/screens/QuestChecks.h"
#include "features/quest/screens/StaminaCostView.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/CountPicker.h"

#include <algorithm>

namespace Gui::Quest {

COMPONENT_TYPE(UseCleanOutTicket, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("empty", m_emptyWarning), FIELD("ticket", m_ticketImage), FIELD("back", m_returnButton),
               FIELD("skip", m_skipButton), FIELD("owned", m_skipTicketPossessionText),
               FIELD("left", m_restExecuteCountText), FIELD("count", m_executeCount), FIELD("cost", m_cost));

using Core::SeType;
using Engine::Format;

void UseCleanOutTicket::OnCreated() {
    m_executeCount->Changed.Add(this, [this](int32_t) { ShowCount(); });
    m_executeCount->SetCheck([this](int32_t wanted) { return CheckDailyLimits(wanted); },
                             /*hasRefusalSound=*/false);
    Listen(m_returnButton, SeType::Cancel, [this] { ClosePopup(); });
    Listen(m_skipButton, [this] { OnClickSkip(); });
}

void UseCleanOutTicket::OpenUseSkipPopup(const Quest& userQuestData, Chosen callback) {
    m_userQuestData = userQuestData;
    m_actionCallback = std::move(callback);
    const int32_t ticket = userQuestData->Mst_QuestData->SkipItemId;
    m_remainderSkipTicketPossession =
        Core::Library<CoreManager::Item::ItemManager>()->GetUserItemPossession(ticket);
    m_ticket.ShowFrom(AssetBundleNameConst::BundleName_Item,
                      Format(AssetBundleNameConst::AssetName_Item, ticket), {}, IntoImage(m_ticketImage));
    m_emptyWarning->SetActive(m_remainderSkipTicketPossession < 1);
    Host().SetActive(true);
    // Without tickets the count is 1, and ShowCount disables the button.
    m_executeCount->SetRange(1, std::min(m_remainderSkipTicketPossession, MAX_TICKET_USE_AVAILABLE_LIMIT));
    ShowCount();
    Core::Sound::SoundManager::Instance()->PlaySe(SeType::MenuSelect); // as when the count changes
    OpenPopupWindow(*m_window);
}

void UseCleanOutTicket::ShowCount() {
    using namespace MessageConstants;
    const int32_t owned = m_remainderSkipTicketPossession, count = m_executeCount->Count();
    const int32_t left = owned - count;
    const int32_t allowedToday =
        std::min(m_userQuestData->GetRestPlayCount(), m_userQuestData->GetRestSkipCount());
    if (allowedToday < count) m_executeCount->DisablePlus();
    m_skipButton->SetInteractable(owned > 0 && allowedToday >= count);

    const std::string tickets = owned == 0 ? "0" : Format(CleanOutItemPossession, owned, left);
    m_skipTicketPossessionText->SetText(left < 0 ? Format("<color=red>{0}</color>", tickets) : tickets);
    m_restExecuteCountText->SetText(m_userQuestData->IsNoLimitPlay() && m_userQuestData->IsNoLimitSkip()
                                        ? NoLimitAvailableCount
                                        : Format(LimitAvailableCount, allowedToday));
    m_cost->Show(*m_userQuestData->Mst_QuestData, count);
}

bool UseCleanOutTicket::CheckDailyLimits(int32_t wanted) {
    using namespace MessageConstants;
    if (m_userQuestData->GetRestPlayCount() < wanted) {
        AlertPopupManager::Show(OverPlayCount, {.Button = Button_Close});
        return false;
    }
    return m_userQuestData->GetRestSkipCount() >= wanted; // no message: the window shows how many are left
}

bool UseCleanOutTicket::RefuseIfOverLimit() {
    using namespace MessageConstants;
    const auto refuse = [this](const std::string& why) {
        AlertPopupManager::Show(why, {.Then = [this] { ClosePopup(); }});
        return true;
    };
    const int32_t count = m_executeCount->Count();
    if (m_remainderSkipTicketPossession < count) return refuse(NotEnoughRemainderCleanOutTicket);
    if (m_userQuestData->CheckSkipMoreOfToday(count)) return false;
    const int32_t rest = m_userQuestData->Mst_QuestData->MaxSkipInDay - m_userQuestData->TodaySkipCount;
    if (rest <= 0) return refuse(CanNotCleanOutQuest);
    if (rest >= count) return false; // using up today's clears exactly is allowed, despite the check above
    m_executeCount->SetCount(rest);
    ShowCount();
    return refuse(Format(CanUseCleanOutTicketToQuest, rest));
}

void UseCleanOutTicket::OnClickSkip() {
    if (RefuseIfOverLimit()) return;
    const int32_t staminaCost =
        QuestChecks::GetCampaignStaminaCost(*m_userQuestData->Mst_QuestData) * m_executeCount->Count();
    if (CoreManager::User::Player().UserInfo->Stamina() < staminaCost) return QuestChecks::OfferStamina();
    if (Battle::BattleLauncher::WarnIfBoxesFull(MoveScenePoint::Quest)) return;
    ClosePopup([this] { m_actionCallback(m_executeCount->Count()); });
}

void UseCleanOutTicket::ClosePopup(Callback closed) {
    ClosePopupWindow(*m_window, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        if (closed) closed();
    });
}

} // namespace Gui::Quest
