#include "features/campaign/screens/CampaignLoginBonusView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/campaign/screens/CampaignLoginBonusContext.h"
#include "features/item/widgets/RewardTile.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/LoginBonusMessages.h"

namespace Gui::CampaignLoginbonus {

COMPONENT_TYPE(CampaignLoginBonusView, Core::GameBaseView, FIELD("window", m_windowOffset),
               FIELD("icon", m_icon), FIELD("title", m_title), FIELD("text", m_mainText),
               FIELD("amount", m_num), FIELD("ok", m_okButton));

using CoreManager::LoginBonus::LoginBonusManager;

void CampaignLoginBonusView::InitiallizeFromService() {
    m_windowOffset->SetActive(false);
    StartRoutine(StartFlow());
}

Engine::Routine CampaignLoginBonusView::StartFlow() {
    const auto bonuses = Core::Library<LoginBonusManager>()->GetCampaignLoginBonusModel();
    if (!bonuses.empty())
        co_await Core::Finished([](auto done) { LoadingViewManager::Instance()->CloseLoadingWindow(done); });
    for (const auto& bonus : bonuses) {
        SetCampaignLoginBonusData(*bonus);
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::GetReward);
        OpenPopupWindow(*m_windowOffset);
        co_await Core::Finished([this](auto done) { Listen(m_okButton, done); });
        co_await Core::Finished([this](auto done) { ClosePopupWindow(*m_windowOffset, done); });
        m_windowOffset->SetActive(false);
    }
    CampaignLoginBonusContext::UnloadScene();
}

// Shows only the first of several rewards. All of them are in the present box.
void CampaignLoginBonusView::SetCampaignLoginBonusData(
    const CoreManager::LoginBonus::LoginBonusModel& bonus) {
    m_title->SetText(bonus.MainMaster->LoginBonusName);
    m_mainText->SetText(bonus.MainMaster->SpotText);
    m_icon->Host().SetActive(!bonus.RewardMasters.empty());
    m_num->SetText("");
    if (bonus.RewardMasters.empty()) return;
    const auto& reward = *bonus.RewardMasters.front();
    RewardTile::Show(*m_icon,
                     CommonItemModel(static_cast<Core::ItemType>(reward.LoginItemKind), reward.LoginItemId,
                                     reward.LoginItemAmount),
                     CampaignLoginBonusContext::AddUnloadList);
    m_num->SetText(Engine::Format(MessageConstants::LoginBonusAmount, reward.LoginItemAmount));
}

} // namespace Gui::CampaignLoginbonus
