#include "features/barrack/preview/CharacterPreviewDetailView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/preview/Banners.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/barrack/widgets/CharacterPreviewBanner.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/widgets/BuiltinPictures.h"
#include "features/skill/SkillManager.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CharacterMessages.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/PopupWindowBase.h"

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterPreviewDetailView, Core::BaseBehaviour, FIELD("header", m_header),
               FIELD("left", m_leftWindow), FIELD("right", m_rightWindow), FIELD("card", m_characterImage),
               FIELD("type", m_characterTypeImage), FIELD("stars", m_rarities),
               FIELD("name", m_characterName), FIELD("openWords", m_characterInfoButton),
               FIELD("wordsBox", m_characterDescriptionWindow), FIELD("words", m_characterDescription),
               FIELD("pageName", m_pageName), FIELD("skill", m_skillBanner),
               FIELD("specialSkills", m_spSkillBanners), FIELD("waitTime", m_spSkillWaitTime),
               FIELD("facility", m_proposalFacilityBanner), FIELD("equipment", m_proposalEquipmentBanner),
               FIELD("exSkills", m_exSkillBanner), FIELD("awakeningSkills", m_awakeningSkillBanner),
               FIELD("info", m_InfoPanelCG), FIELD("previous", m_leftArrow), FIELD("next", m_rightArrow),
               FIELD("pages", m_pages));

using CoreManager::Character::UserCharacterModel;
using CoreManager::Skill::Describe;
using CoreManager::Skill::SkillManager;
using Engine::Format;

namespace {

constexpr const char* Title = "キャラ詳細";
constexpr float SlideInTime = 0.3f, SlideOutTime = 0.2f, PageFadeTime = 0.2f;
// In the order of CharacterPreviewPageType.
constexpr std::array PageNames{MessageConstants::CharacterHeader_Skill, "提案", "EXスキル・覚醒スキル"};

} // namespace

void CharacterPreviewDetailView::OpenCharacterPreviewDetailView(const UserCharacterModel& character) {
    Host().SetActive(true);
    ResetSlideWindow(CharacterPreviewPageType::Skill);
    InitContent(character);
    m_header->InitHeader(LoadSceneConst::CHARACTER_PREVIEW, Title, [this] { CloseCharacterPreviewWindow(); });
    const auto& master = *character.MainMaster;
    m_characterName->SetText(master.CharacterName);
    BuiltinPictures::ShowBattleType(m_characterTypeImage, master.BattleUnitType);
    for (int32_t star = 0; star < std::ssize(m_rarities); ++star)
        m_rarities[static_cast<size_t>(star)]->SetActive(star < Core::StarsOf(master.Rarity));
    m_characterInfoButton->Host().SetActive(!master.CharacterText.empty());
    m_characterDescription->SetText(
        HyphenationJpnUtils::GetText(master.CharacterText, *m_characterDescription));
    const int32_t firstCard = master.CharacterResources[0]; // before any awakening
    m_card.Show(Format(AssetBundleNameConst::AssetName_CharacterCard, firstCard),
                &CharacterPreviewContext::AddUnloadList, IntoImage(m_characterImage));
    OpenSlideSideMenu(*m_leftWindow, /*x=*/0, /*delay=*/0, SlideInTime);
    OpenSlideSideMenu(*m_rightWindow, /*x=*/0, /*delay=*/0, SlideInTime);
    Listen(m_characterInfoButton, [this] { m_characterDescriptionWindow->Open(); });
    Listen(m_leftArrow, Core::SeType::Swipe, [this] { TurnPage(-1); });
    Listen(m_rightArrow, Core::SeType::Swipe, [this] { TurnPage(1); });
}

void CharacterPreviewDetailView::CloseCharacterPreviewWindow() {
    CloseSlideSideMenu(*m_leftWindow, LeftSlidePosition, /*delay=*/0, SlideOutTime);
    CloseSlideSideMenu(*m_rightWindow, RightSlidePosition, /*delay=*/0, SlideOutTime,
                       [] { CharacterPreviewContext::Return(); });
}

void CharacterPreviewDetailView::ResetSlideWindow(CharacterPreviewPageType pageType) {
    m_leftWindow->SetAnchoredPosition({LeftSlidePosition, 0});
    m_rightWindow->SetAnchoredPosition({RightSlidePosition, 0});
    m_pageIndex = static_cast<int32_t>(pageType);
    SetInfoPanel();
}

void CharacterPreviewDetailView::SetInfoPanel() {
    for (size_t page = 0; page < m_pages.size(); ++page)
        m_pages[page]->SetActive(page == static_cast<size_t>(m_pageIndex));
    m_pageName->SetText(PageNames[static_cast<size_t>(m_pageIndex)]);
}

void CharacterPreviewDetailView::TurnPage(int32_t by) {
    const auto count = static_cast<int32_t>(m_pages.size());
    m_pageIndex = (m_pageIndex + by + count) % count;
    m_fade.Kill();
    m_fade = m_InfoPanelCG->FadeTo(0, PageFadeTime);
    m_fade.OnComplete(this, [this] {
        SetInfoPanel();
        m_fade = m_InfoPanelCG->FadeTo(1, PageFadeTime);
    });
}

void CharacterPreviewDetailView::InitContent(const UserCharacterModel& character) {
    ShowSkills(character);
    Banners::ShowProposals(*m_proposalFacilityBanner, *m_proposalEquipmentBanner, *character.MainMaster);
    Banners::ShowExSkills(m_exSkillBanner, character);
    Banners::ShowAwakeningSkills(m_awakeningSkillBanner, character);
}

void CharacterPreviewDetailView::ShowSkills(const UserCharacterModel& character) {
    m_skillBanner->SetLock(!character.SkillMainMaster);
    if (character.SkillMainMaster)
        m_skillBanner->Init(character.SkillMainMaster->SkillName, character.SkillText());

    for (const Banner& banner : m_spSkillBanners) banner->SetLock(true);
    const auto skills = Core::Library<SkillManager>();
    const Banner& first = m_spSkillBanners.front();
    if (const auto skill = skills->GetSpecialSkillMaster(character.MainMaster->SpecialSkillId)) {
        first->Init(skill->SpecialSkillName, Describe(skills->GetSpecialSkillAbilityMaster(skill)));
        first->SetLock(false);
        m_spSkillWaitTime->SetGauge(skill.Get());
    }
    for (const Banner& banner : m_spSkillBanners) banner->SetActive(&banner == &first); // hides the others
}

} // namespace Gui::Barrack
