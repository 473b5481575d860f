#include "features/home/screens/HomeHeaderView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/time/Timers.h"
#include "features/character/CharacterManager.h"
#include "features/home/screens/HomeContext.h"
#include "framework/LibraryManager.h"
#include "player/LevelProgress.h"
#include "player/StaminaUtils.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/HomeMessages.h"
#include "ui/LabelUtils.h"

namespace Gui {

COMPONENT_TYPE(HomeHeaderView, Core::BaseBehaviour, FIELD("face", m_mainCharaIcon),
               FIELD("name", m_playerName), FIELD("level", m_playerLevel), FIELD("expGauge", m_expGauge),
               FIELD("exp", m_expValue), FIELD("staminaGauge", m_staminaGauge),
               FIELD("stamina", m_staminaValue), FIELD("staminaTime", m_staminaRemainSec),
               FIELD("gold", m_gold), FIELD("gems", m_stone));

using CoreManager::Quest::StaminaUtils;

const CoreManager::User::UserInfoModel& HomeHeaderView::User() {
    return *CoreManager::User::Player().UserInfo;
}

void HomeHeaderView::OnCreated() {
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) {
        const auto users = Core::Library<CoreManager::User::UserManager>();
        if (users && users->GetPlayer().UserInfo) SetStamina();
    });
}

void HomeHeaderView::UpdateHeaderUserParams() {
    RefreshProfile();
    SetStamina();
    SetExp();
    m_gold->SetText(LabelUtils::GetNumberToThirdPointString(std::min(User().Gold, User().MaxGold())));
    m_stone->SetText(LabelUtils::GetNumberToThirdPointString(User().TotalGem()));
}

void HomeHeaderView::RefreshProfile() {
    m_playerName->SetText(User().UserName);
    m_playerLevel->SetText(Engine::Format(MessageConstants::Level_Label, User().Level));
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    const int32_t leaderAsset = characters->GetUserCharacterAssetName(characters->GetUserLeaderCharacterId());
    m_face.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterHomeIcon, leaderAsset),
                HomeContext::AddUnloadList, IntoImage(m_mainCharaIcon));
}

void HomeHeaderView::SetStamina() {
    const int32_t stamina = User().Stamina(), maxStamina = User().MaxStamina();
    m_staminaGauge->SetFill(StaminaUtils::GetStaminaFillAmount(stamina, maxStamina));
    m_staminaValue->SetText(Engine::Format("{0}/{1}", stamina, maxStamina));
    m_staminaRemainSec->SetText(StaminaUtils::GetStaminaRemainTimeByString(User().RemainSec()));
    m_staminaRemainSec->Host().SetActive(stamina < maxStamina);
}

void HomeHeaderView::SetExp() {
    const auto progress = CoreManager::User::LevelProgress::Of(User());
    m_expGauge->SetFill(progress.Fraction);
    m_expValue->SetText(Engine::Format(MessageConstants::HomeExp, progress.Missing));
}

} // namespace Gui
