#include "features/barrack/detail/BarrackCharacterDetailView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"
#include "features/barrack/detail/BarrackCharacterLoyaltyInfoView.h"
#include "features/barrack/detail/BarrackCharacterSkillInfoView.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/barrack/widgets/BarrackCharacterImageHandler.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/sound/CharacterVoiceManager.h"
#include "framework/sound/SeType.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/ImageToggleViewHandler.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterDetailView, SlidingPage, FIELD("card", m_characterImageHandler),
               FIELD("detail", m_characterDetailInfoView), FIELD("skills", barrackCharacterSkillInfoView),
               FIELD("loyalty", barrackCharacterLoyaltyInfoView), FIELD("pages", m_InfoPanelCG),
               FIELD("pageName", m_pageName), FIELD("dots", m_pageViewPoints), FIELD("previous", m_leftArrow),
               FIELD("next", m_rightArrow), FIELD("help", m_helpButton));

namespace {

constexpr const char* Title = "キャラ詳細";
// In the order of CharacterDetailPanel.
constexpr std::array PageNames{"詳細", MessageConstants::CharacterHeader_Skill,
                               MessageConstants::Sort_Loyalty};
constexpr float PageFadeTime = 0.2f;

} // namespace

void BarrackCharacterDetailView::OnCreated() {
    Listen(m_leftArrow, Core::SeType::Swipe, [this] { TurnPage(-1); });
    Listen(m_rightArrow, Core::SeType::Swipe, [this] { TurnPage(1); });
    m_characterDetailInfoView->Chosen = [this](BarrackCharacterDetailInfoView::GrowthPage page) {
        OpenGrowthPage(page);
    };
    TipsUtils::ShowHelpButton(m_helpButton, CoreManager::Tips::TipsType::BARRACK_CHARACTER_DETAIL_HELP);
}

void BarrackCharacterDetailView::OpenCharacterDetailView(const UserCharacter& character, Returned returned) {
    m_returned = std::move(returned);
    m_pageIndex = 0;
    Show(character);
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaDetail);
}

void BarrackCharacterDetailView::Show(const UserCharacter& character) {
    Host().SetActive(true);
    m_selectedUserCharacter = character;
    m_characterImageHandler->SetCharacterInfo(character);
    m_characterDetailInfoView->SetCharacterInfo(character, BarrackContext::AddUnloadList);
    m_characterDetailInfoView->ShowGrowthButtons(true);
    barrackCharacterSkillInfoView->SetCharactterSkillList(character, [this](int32_t position) {
        Leave([this, position](const Returned& showAgain) {
            BarrackContext::View().OpenEquipSkillView(m_selectedUserCharacter, position, showAgain);
        });
    });
    barrackCharacterLoyaltyInfoView->OpenCharacterSuggest(*character);
    m_fade.Kill();
    m_InfoPanelCG->SetAlpha(1);
    ReActiveArrow();
    BarrackContext::SetHeaderInfo(Title, [this] { CloseCharacterDetailView(); });
    SlideIn();
}

// Pages

void BarrackCharacterDetailView::SetInfoPanel() {
    m_pageName->SetText(PageNames.at(static_cast<size_t>(m_pageIndex)));
    for (int32_t page = 0; page < std::ssize(m_pageViewPoints); ++page)
        m_pageViewPoints[static_cast<size_t>(page)]->ActiveToggle(page == m_pageIndex);
    const auto openPage = static_cast<CharacterDetailPanel>(m_pageIndex);
    m_characterDetailInfoView->Host().SetActive(openPage == CharacterDetailPanel::Detail);
    barrackCharacterSkillInfoView->Host().SetActive(openPage == CharacterDetailPanel::Skill);
    barrackCharacterLoyaltyInfoView->Host().SetActive(openPage == CharacterDetailPanel::Loyalty);
}

void BarrackCharacterDetailView::TurnPage(int32_t by) {
    m_pageIndex = std::clamp(m_pageIndex + by, 0, static_cast<int32_t>(PageNames.size()) - 1);
    m_fade.Kill();
    m_fade = m_InfoPanelCG->FadeTo(0, PageFadeTime);
    m_fade.OnComplete(this, [this] {
        ReActiveArrow();
        m_fade = m_InfoPanelCG->FadeTo(1, PageFadeTime);
    });
}

void BarrackCharacterDetailView::ReActiveArrow() {
    m_leftArrow->Host().SetActive(m_pageIndex > 0);
    m_rightArrow->Host().SetActive(m_pageIndex + 1 < static_cast<int32_t>(PageNames.size()));
    SetInfoPanel();
}

// Navigation

void BarrackCharacterDetailView::CloseCharacterDetailView() {
    Core::Sound::CharacterVoiceManager::ClearAllData();
    SlideOut([this] {
        const Returned returned = std::exchange(m_returned, {}); // it may open this page again
        returned(m_selectedUserCharacter);
    });
}

// Opens another page in place of this one. That page calls `showAgain` when the player leaves it.
void BarrackCharacterDetailView::Leave(const std::function<void(const Returned& showAgain)>& open) {
    const Returned showAgain = [this](const UserCharacter& character) { Show(character); };
    SlideOut([open, showAgain] { open(showAgain); });
}

void BarrackCharacterDetailView::OpenGrowthPage(BarrackCharacterDetailInfoView::GrowthPage page) {
    using enum BarrackCharacterDetailInfoView::GrowthPage;
    const UserCharacter& character = m_selectedUserCharacter;
    switch (page) {
    case Levelup:
        if (character->Level >= character->MaxLevel())
            return AlertPopupManager::Show(MessageConstants::CharacterMaxLevelMessage,
                                           {.Button = MessageConstants::Button_Confirm});
        return Leave([character](const Returned& showAgain) {
            BarrackContext::View().OpenCharacterSingleLevelupView(character, showAgain);
        });
    case Evolution:
        if (character->AwakeningCount >= character->MaxAwakeningCount())
            return AlertPopupManager::Show(MessageConstants::CharacterMaxEvolutionMessage,
                                           {.Button = MessageConstants::Button_Confirm});
        return Leave([character](const Returned& showAgain) {
            BarrackContext::View().OpenCharcterEvolutionView(character, showAgain);
        });
    case Item:
        return Leave([character](const Returned& showAgain) {
            BarrackContext::View().OpenUseItemView(character, showAgain);
        });
    case Arts:
        return BarrackContext::View().OpenArtsView(character); // a popup, so this page stays
    }
}

} // namespace Gui::Barrack
