#include "features/loginBonus/screens/BonusDescriptionViewController.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/item/widgets/RewardTile.h"
#include "features/loginBonus/screens/LoginBonusContext.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/LoginBonusMessages.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(BonusDescriptionViewController, Core::BaseBehaviour, FIELD("icon", m_giftIcon),
               FIELD("card", m_charaCard), FIELD("amount", m_numText), FIELD("day", m_rewardTitleText),
               FIELD("name", m_charaName), FIELD("words", m_naviText), FIELD("screen", m_screenButton));

using Core::Sound::SoundManager;

void BonusDescriptionViewController::SetLoginBonusInfo(const UILoginBonusModel& sheet) {
    m_rewardTitleText->SetText(Engine::Format(MessageConstants::LoginBonusDayMessage, sheet.Today + 1));
    m_charaName->SetText(sheet.NaviCharaName);
    m_naviText->SetText(sheet.NaviCharaText);
    const CommonItemModel item =
        sheet.Today >= 0 ? sheet.Days.at(static_cast<size_t>(sheet.Today)).Item : CommonItemModel();
    m_numText->SetText(item.Count > 1 ? Engine::Format(MessageConstants::LoginBonusAmount, item.Count) : "");

    m_card.Forget();
    IntoImage(m_charaCard)(nullptr); // removes the previous card
    m_giftIcon->Host().SetActive(!item.CharacterMaster);
    if (item.CharacterMaster)
        m_card.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterCard,
                                   item.CharacterMaster->CharacterResources[0]),
                    LoginBonusContext::AddUnloadList, IntoImage(m_charaCard));
    else
        RewardTile::Show(*m_giftIcon, item, LoginBonusContext::AddUnloadList);
}

void BonusDescriptionViewController::OpenBonusDescriptionView(Callback closed) {
    constexpr int32_t congratulation = 2; // the number of the voice line
    SoundManager::Instance()->PlaySe(Core::SeType::GetReward);
    SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast4, congratulation);
    Afterglow::FadeOutLastFrame();
    Host().SetActive(true);
    Listen(m_screenButton, [this, closed = std::move(closed)] {
        Afterglow::FadeOutLastFrame();
        Host().SetActive(false);
        closed();
    });
}

} // namespace Gui::Loginbonus
