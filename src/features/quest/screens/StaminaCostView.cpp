#include "features/quest/screens/StaminaCostView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "features/quest/screens/QuestChecks.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/QuestMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(StaminaCostView, Core::BaseBehaviour, FIELD("cost", m_stageCostStamina),
               FIELD("stamina", m_remainderStamina));

void StaminaCostView::Show(const CoreManager::Quest::QuestDataModel& quest, int32_t times) {
    m_quest = quest;
    m_times = times;
    ShowCost();
    ShowStamina();
}

void StaminaCostView::ShowCost() {
    const int32_t usualCost = m_quest.Stamina * m_times;
    const int32_t cost = QuestChecks::GetCampaignStaminaCost(m_quest) * m_times;
    m_stageCostStamina->SetText(
        cost == usualCost ? Engine::Format(MessageConstants::QuestStamina, cost)
                          : Engine::Format(MessageConstants::QuestStaminaForCampaign, usualCost, cost));
}

void StaminaCostView::OnCreated() {
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) {
        const bool hasQuest = m_times > 0;
        if (hasQuest) ShowCost(); // a campaign may have ended
        ShowStamina();
    });
}

void StaminaCostView::OnEnabled() {
    ShowStamina();
}

void StaminaCostView::ShowStamina() {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    if (!users) return;
    const auto& user = *users->GetPlayer().UserInfo;
    m_remainderStamina->SetText(
        Engine::Format("<color=#00FFFF>{0}</color>/{1}", user.Stamina(), user.MaxStamina()));
}

} // namespace Gui::Quest
