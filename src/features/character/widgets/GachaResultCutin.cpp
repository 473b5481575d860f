#include "features/character/widgets/GachaResultCutin.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"
#include "framework/sound/CharacterVoiceManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "records/Rarity.h"
#include "scenes/Screens.h"
#include "ui/AssetSlot.h"

namespace Gui {

COMPONENT_TYPE(GachaResultCutin, Core::BaseBehaviour, FIELD("animator", m_animator),
               FIELD("figure", m_characterSprite), FIELD("name", m_nameText),
               FIELD("nickname", m_nickNameText), FIELD("stars", m_stars),
               FIELD("level", m_exSkillLevelImage), FIELD("levels", m_exSkillLevelSourceImages),
               FIELD("skill", m_skillName), FIELD("skillText", m_skillText), FIELD("touch", m_clikableScreen),
               OPERATION(PlaySe), OPERATION(OnCompleteOutAnimation));

using Core::Rarity;
using Core::Sound::CharacterVoiceManager;

namespace {

constexpr auto Voice = Core::CharacterVoiceType::Gacha;
constexpr float SecondsBeforeVoice = 1;

// Whether a character of five or six stars is still a silhouette, or in the light, but without a name.
bool IsNameless(const Engine::Animator& animator) {
    return animator.IsIn("Dawn") || animator.IsIn("Daylight") || animator.IsIn("Night") ||
           animator.IsIn("Everything");
}

GachaResultCutin::PlayType Choose(Rarity rarity, GachaResultCutin::PlayType forSix,
                                  GachaResultCutin::PlayType forFive, GachaResultCutin::PlayType forOthers) {
    if (rarity == Rarity::R6) return forSix;
    return rarity == Rarity::R5 ? forFive : forOthers;
}

} // namespace

GachaResultCutin::PlayType GachaResultCutin::GetPlayTypeForNewCharacter(Rarity rarity) {
    switch (rarity) {
    case Rarity::R2:
        return PlayType::New_R2;
    case Rarity::R3:
        return PlayType::New_R3;
    case Rarity::R4:
        return PlayType::New_R4;
    case Rarity::R5:
        return PlayType::New_R5;
    case Rarity::R6:
        return PlayType::New_R6;
    default:
        return PlayType::New_R1;
    }
}

GachaResultCutin::PlayType GachaResultCutin::GetPlayTypeForExSkill(Rarity rarity) {
    return Choose(rarity, PlayType::ExSkill_R6, PlayType::ExSkill_R5, PlayType::ExSkill_R4);
}

GachaResultCutin::PlayType GachaResultCutin::GetPlayTypeForExceedLimit(Rarity rarity) {
    return Choose(rarity, PlayType::ExceedLimit_R6, PlayType::ExceedLimit_R5, PlayType::ExceedLimit_R4);
}

void GachaResultCutin::OnCreated() {
    Listen(m_clikableScreen, Core::SeType::None, [this] {
        if (!IsNameless(*m_animator)) return OnClickScreen();
        // This tap may have been meant for the previous character. It only ends the dark part or the light,
        // so that the player doesn't miss a rare one.
        const std::string state = m_animator->CurrentState();
        while (m_animator->IsIn(state)) m_animator->Advance(/*seconds=*/0.05f);
    });
}

Engine::Routine GachaResultCutin::OpenNewCharacter(Result model, Callback openAction, Callback clickAction) {
    return OpenCharacter(model, GetPlayTypeForNewCharacter(model->Rarity()), std::move(openAction),
                         std::move(clickAction));
}

Engine::Routine GachaResultCutin::OpenExSkillCharacter(Result model, Callback openAction,
                                                       Callback clickAction) {
    const auto& character = *model->UserCharacter;
    ShowSkill(character.ExSkillMainMaster ? character.ExSkillMainMaster->ExSkillName : "",
              character.ExSkillText());
    return OpenCharacter(model, GetPlayTypeForExSkill(model->Rarity()), std::move(openAction),
                         std::move(clickAction));
}

Engine::Routine GachaResultCutin::OpenAwakeningCharacter(Result model, Callback openAction,
                                                         Callback clickAction) {
    const auto& character = *model->UserCharacter;
    ShowSkill(character.AwakeningSkillMainMaster ? character.AwakeningSkillMainMaster->AwakeningSkillName
                                                 : "",
              character.AwakeningSkillText());
    // An awakening has the same animation as a limit break.
    return OpenCharacter(model, GetPlayTypeForExceedLimit(model->Rarity()), std::move(openAction),
                         std::move(clickAction));
}

Engine::Routine GachaResultCutin::OpenCharacter(Result model, PlayType playType, Callback openAction,
                                                Callback clickAction) {
    const int32_t assetName = model->UserCharacter->MainMaster->CharacterAssetname;
    const bool isNew = playType <= PlayType::New_R6; // the first values are for new characters
    m_clickAction = std::move(clickAction);
    m_isSkipped = false;
    co_await Load(assetName, isNew);
    Setup(*model);
    if (openAction) openAction();
    if (m_isSkipped) co_return; // while it was loading
    Show(playType);
    if (isNew) {
        const double voiceTime = Engine::Clock::GameSeconds() + SecondsBeforeVoice;
        co_await Engine::Until(
            [this, &voiceTime] { return m_isSkipped || Engine::Clock::GameSeconds() >= voiceTime; });
        if (!m_isSkipped) CharacterVoiceManager::Play(assetName, Voice);
    }
    while (!m_isComplete) co_await Engine::EndOfFrame();
    m_picture.Forget();
    m_characterSprite->SetSprite(nullptr);
    CharacterVoiceManager::ClearAllData(); // also unloads other unused assets
}

// A failed load counts as finished.
Engine::Routine GachaResultCutin::Load(int32_t assetName, bool withVoice) {
    const auto missingAssets = std::make_shared<int>(withVoice ? 2 : 1);
    const auto arrived = [missingAssets] { --*missingAssets; };
    const std::string picture = Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, assetName);
    m_picture.TryToShow(picture, picture, Screens::UnloadListOf(*this), IntoImage(m_characterSprite),
                        arrived);
    if (withVoice) CharacterVoiceManager::LoadVoiceData(assetName, arrived);
    while (*missingAssets > 0 && !m_isSkipped) co_await Engine::EndOfFrame();
}

void GachaResultCutin::Setup(const CoreManager::Gacha::GachaResultModel& model) {
    const auto& main = *model.UserCharacter->MainMaster;
    m_nameText->SetText(main.CharacterName);
    m_nickNameText->SetText(main.Nickname);
    const auto stars = static_cast<size_t>(Core::StarsOf(main.Rarity));
    for (size_t star = 0; star < m_stars.size(); ++star) m_stars[star]->SetActive(star < stars);
    m_exSkillLevelImage->SetSprite(GetExLevelNumberSprite(model.UserCharacter->ExSkillLevel()));
}

void GachaResultCutin::ShowSkill(const std::string& name, const std::string& text) {
    m_skillName->SetText(name);
    m_skillText->SetText(text);
}

const Engine::Ptr<Engine::Picture>& GachaResultCutin::GetExLevelNumberSprite(int32_t exLevel) const {
    // There are pictures for the levels 1 to 4. Any other level shows the first.
    const bool hasPicture = exLevel >= 1 && exLevel <= 4;
    return m_exSkillLevelSourceImages.at(hasPicture ? static_cast<size_t>(exLevel - 1) : 0);
}

void GachaResultCutin::Show(PlayType playType) {
    m_isComplete = false;
    m_clikableScreen->Host().SetActive(true);
    m_animator->SetInteger("PlayType", static_cast<int32_t>(playType));
    Host().SetActive(true);
    m_animator->Advance(0); // starts the animation at once, so that no frame shows the old pose
}

void GachaResultCutin::OnClickScreen() {
    if (m_isComplete || !m_clikableScreen->Host().IsActive()) return;
    m_clikableScreen->Host().SetActive(false);
    if (m_clickAction) m_clickAction();
    m_animator->SetTrigger("ScreenClicked");
}

void GachaResultCutin::Skip() {
    m_isSkipped = true;
    OnClickScreen();
}

void GachaResultCutin::OnCompleteOutAnimation() {
    m_isComplete = true;
    Host().SetActive(false);
}

void GachaResultCutin::PlaySe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

} // namespace Gui
