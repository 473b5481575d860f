#include "features/barrack/detail/BarrackCharacterDetailInfoView.h"

#include "engine/Random.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/sound/CharacterVoiceManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterDetailInfoView, BaseCharacterInfoView, FIELD("voice", m_voiceButton),
               FIELD("words", m_charaDescription), FIELD("wordsBox", m_charaDescriptionCanvasGroup),
               FIELD("openWords", m_charaDescriptionOpenButton),
               FIELD("closeWords", m_charaDescriptionCloseButton), FIELD("arts", m_qualityButton),
               FIELD("items", m_itemButton), FIELD("awaken", m_evolutionButton),
               FIELD("levelup", m_buildupButton));

using Core::CharacterVoiceType;
using Core::SeType;
using Core::Sound::CharacterVoiceManager;

namespace {

constexpr CharacterVoiceType PlayVoiceTypes[] = {CharacterVoiceType::Gacha, CharacterVoiceType::SkillName,
                                                 CharacterVoiceType::SkillPrepare};

} // namespace

void BarrackCharacterDetailInfoView::OnCreated() {
    Listen(m_voiceButton, SeType::None, [this] { PlayVoice(); });
    Listen(m_charaDescriptionOpenButton, SeType::None, [this] { ShowDescription(!isDescriptionOpened); });
    Listen(m_charaDescriptionCloseButton, SeType::None, [this] { ShowDescription(false); });

    const auto openOnTap = [this](const Engine::Ref<Engine::Button>& button, GrowthPage page) {
        Listen(button, [this, page] {
            ResetCharaDescriptionPanel();
            Chosen(page);
        });
    };
    openOnTap(m_buildupButton, GrowthPage::Levelup);
    openOnTap(m_evolutionButton, GrowthPage::Evolution);
    openOnTap(m_itemButton, GrowthPage::Item);
    openOnTap(m_qualityButton, GrowthPage::Arts);
}

void BarrackCharacterDetailInfoView::SetCharacterInfo(const UserCharacter& characterModel,
                                                      const UnloadListAction& addUnloadList) {
    BaseCharacterInfoView::SetCharacterInfo(characterModel, addUnloadList);
    LoadVoice(characterModel->MainMaster->CharacterAssetname);
    ResetCharaDescriptionPanel();
    m_charaDescriptionOpenButton->Host().SetActive(!characterModel->MainMaster->CharacterText.empty());
}

void BarrackCharacterDetailInfoView::ShowGrowthButtons(bool isShown) {
    for (const auto& button : {m_buildupButton, m_itemButton, m_qualityButton})
        button->Host().SetActive(isShown);
    m_evolutionButton->Host().SetActive(isShown && m_characterData->AwakeningGroupMaster);
}

// Voice

void BarrackCharacterDetailInfoView::LoadVoice(int32_t assetName) {
    m_voiceButton->Host().SetActive(false);
    m_playingVoiceIndex = -1;
    if (!CharacterVoiceManager::IsExistAssetBundle(assetName)) return;
    const auto loaded = IfAlive([this, assetName] {
        const bool isStillShown = m_characterData->MainMaster->CharacterAssetname == assetName;
        if (isStillShown) m_voiceButton->Host().SetActive(true);
    });
    CharacterVoiceManager::LoadVoiceData(assetName, loaded);
}

void BarrackCharacterDetailInfoView::PlayVoice() {
    const int32_t assetName = m_characterData->MainMaster->CharacterAssetname;
    if (m_playingVoiceIndex >= 0)
        CharacterVoiceManager::Stop(assetName, m_playingVoiceType, m_playingVoiceIndex);
    const int32_t choice = Engine::Random::Integer(0, static_cast<int32_t>(std::size(PlayVoiceTypes)));
    m_playingVoiceType = PlayVoiceTypes[static_cast<size_t>(choice)];
    m_playingVoiceIndex = CharacterVoiceManager::Play(assetName, m_playingVoiceType);
}

// Description

void BarrackCharacterDetailInfoView::ResetCharaDescriptionPanel() {
    m_characterDescriptionTweener.Kill();
    isDescriptionOpened = false;
    m_charaDescriptionCanvasGroup->SetAlpha(0);
    m_charaDescriptionCanvasGroup->Host().SetActive(false);
}

void BarrackCharacterDetailInfoView::ShowDescription(bool isShown) {
    if (isShown == isDescriptionOpened) return; // a second tap while it fades
    isDescriptionOpened = isShown;
    Core::Sound::SoundManager::Instance()->PlaySe(isShown ? SeType::WindowOpen : SeType::WindowClose);
    m_characterDescriptionTweener.Kill();
    if (isShown) {
        m_charaDescriptionCanvasGroup->Host().SetActive(true);
        m_charaDescription->SetText(
            HyphenationJpnUtils::GetText(m_characterData->MainMaster->CharacterText, *m_charaDescription));
    }
    constexpr float FadeTime = 0.2f;
    m_characterDescriptionTweener = m_charaDescriptionCanvasGroup->FadeTo(isShown ? 1 : 0, FadeTime);
    m_characterDescriptionTweener.OnComplete(
        this, [this, isShown] { m_charaDescriptionCanvasGroup->Host().SetActive(isShown); });
}

} // namespace Gui::Barrack
