#include "features/growth/screens/BarrackLevelupListView.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/character/widgets/CharacterGrid.h"
#include "features/growth/screens/GrowthMotions.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackLevelupListView, SlidingPage, FIELD("characters", m_characters),
               FIELD("preview", m_characterInfoPanel), FIELD("info", m_characterInfo),
               FIELD("single", m_singleLevelupButton), FIELD("several", m_multyLevelupButton),
               FIELD("status", m_multyStatusPanel), FIELD("message", m_multyMessage),
               FIELD("cost", m_costGold), FIELD("purse", m_mineGold), FIELD("reset", m_multyResetButton),
               FIELD("apply", m_multyApplyButton));

namespace Texts = MessageConstants;
using Core::Library;
using CoreManager::Character::CharacterManager;

void BarrackLevelupListView::OnCreated() {
    m_characters->Initialize(
        {.AddUnloadList = BarrackContext::AddUnloadList,
         .Tapped = [this](const UserCharacter& character) { SelecteCharacter(character); },
         .Mark =
             [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
                 icon.SetMaskSelected(IsSelectedCharacter(character));
             },
         .Restrict =
             [](CharacterGridActions::CharacterList characters) {
                 std::erase_if(characters, [](const UserCharacter& character) {
                     return character->MaxLevel() <= character->Level;
                 });
                 return characters;
             },
         .Changed = [this] { CharactersChanged(); }},
        m_characterInfoPanel->Host().Parent());
    Listen(m_singleLevelupButton,
           [this] { SlideOut([this] { m_chosen(m_selectedCharacterData.front()); }); });
    Listen(m_multyLevelupButton, [this] { ChangeLevelupType(/*isMulty=*/true); });
    Listen(m_multyResetButton, [this] { ResetSelection(); });
    Listen(m_multyApplyButton, [this] { OnClickMultyLevelup(); });
    // A campaign may end while the price is shown.
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) {
        if (m_isMulty) m_costGold->SetText(TotalCost().ToString());
    });
}

void BarrackLevelupListView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaLvUp);
}

void BarrackLevelupListView::OpenLevelupListView(const UserCharacter& character, Chosen chosen,
                                                 Callback back) {
    m_selectedUserCharacter = character;
    m_chosen = std::move(chosen);
    m_back = std::move(back);
    m_isMulty = false;
    m_selectedCharacterData.clear();
    m_panelFade.Kill();
    m_multyStatusPanel->Host().SetActive(false);
    m_characterInfoPanel->Host().SetActive(true);
    m_characterInfoPanel->SetInteractable(true);
    m_characterInfoPanel->SetAlpha(1);
    SetHeaderInfo();
    Host().SetActive(true);
    m_characters->Show();
    CharactersChanged();
    SlideIn();
}

void BarrackLevelupListView::SetHeaderInfo() {
    if (m_isMulty)
        BarrackContext::SetHeaderInfo(Texts::CharacterHeader_MultyLvUp,
                                      [this] { ChangeLevelupType(/*isMulty=*/false); });
    else
        BarrackContext::SetHeaderInfo(Texts::CharacterHeader_SingleLvUp, [this] { CloseLevelupList(); });
}

void BarrackLevelupListView::CloseLevelupList() {
    SlideOut([this] { m_back(); });
}

BarrackLevelupListView::UserCharacter BarrackLevelupListView::GetNeighbour(const UserCharacter& character,
                                                                           int32_t step) const {
    const auto& listed = m_characters->Characters();
    if (listed.empty()) return character;
    const auto found = std::ranges::find_if(
        listed, [&](const auto& other) { return other->ObjectCd == character->ObjectCd; });
    const auto count = static_cast<int32_t>(listed.size());
    // If it isn't listed any more, the next one is the first.
    const int32_t current = found == listed.end() ? -1 : static_cast<int32_t>(found - listed.begin());
    int32_t neighbour = current + step;
    if (neighbour < 0) neighbour = count - 1;
    if (neighbour >= count) neighbour = 0;
    return listed[static_cast<size_t>(neighbour)];
}

// Selection

void BarrackLevelupListView::CharactersChanged() {
    const auto& listed = m_characters->Characters();
    std::erase_if(m_selectedCharacterData, [&](const UserCharacter& character) {
        return std::ranges::none_of(
            listed, [&](const auto& other) { return other->ObjectCd == character->ObjectCd; });
    });
    PreviewCharacterInfo();
}

bool BarrackLevelupListView::IsSelectedCharacter(const UserCharacter& character) const {
    return std::ranges::any_of(m_selectedCharacterData, [&](const auto& selected) {
        return selected->ObjectCd == character->ObjectCd;
    });
}

void BarrackLevelupListView::SelecteCharacter(const UserCharacter& character) {
    const bool isSelected = IsSelectedCharacter(character);
    if (!m_isMulty) {
        if (isSelected) return;
        m_selectedCharacterData = {character};
    } else if (isSelected) {
        std::erase_if(m_selectedCharacterData,
                      [&](const auto& selected) { return selected->ObjectCd == character->ObjectCd; });
    } else {
        GrowthCost cost = TotalCost();
        cost += GrowthCost::OfAllLevels(*character);
        if (!cost.IsAffordable()) return AlertPopupManager::Show(Texts::NotEnoughGoldMessage);
        m_selectedCharacterData.push_back(character);
    }
    m_characters->Refresh();
    PreviewCharacterInfo();
}

void BarrackLevelupListView::PreviewCharacterInfo() {
    const bool isAnybodySelected = !m_selectedCharacterData.empty();
    m_singleLevelupButton->SetInteractable(isAnybodySelected);
    m_multyApplyButton->SetInteractable(isAnybodySelected);
    m_multyResetButton->SetInteractable(isAnybodySelected);
    m_multyLevelupButton->SetInteractable(!m_characters->Characters().empty());
    if (m_isMulty) {
        m_multyMessage->SetText(Engine::Format(Texts::MultyLevelupMessage, m_selectedCharacterData.size()));
        m_costGold->SetText(TotalCost().ToString());
        m_mineGold->SetText(GrowthCost::OwnedGoldToString());
    } else if (isAnybodySelected) {
        m_characterInfo->SetCharacterInfo(m_selectedCharacterData.front(), BarrackContext::AddUnloadList);
    } else {
        m_characterInfo->SetNoInformation();
    }
}

GrowthCost BarrackLevelupListView::TotalCost() const {
    GrowthCost total;
    for (const UserCharacter& character : m_selectedCharacterData)
        total += GrowthCost::OfAllLevels(*character);
    return total;
}

// Raising several together

void BarrackLevelupListView::ChangeLevelupType(bool isMulty) {
    m_isMulty = isMulty;
    SetHeaderInfo();
    m_characters->ShowPanel();
    const auto& oldPanel = isMulty ? m_characterInfoPanel : m_multyStatusPanel;
    const auto& newPanel = isMulty ? m_multyStatusPanel : m_characterInfoPanel;
    // Disable the old panel's buttons at once: characters can already be selected during the fade.
    oldPanel->SetInteractable(false);
    const auto swapPanels = [oldPanel, newPanel] {
        oldPanel->Host().SetActive(false);
        newPanel->Host().SetActive(true);
        newPanel->SetInteractable(true);
        FadeInAgain(*newPanel);
    };
    m_panelFade.Kill();
    m_panelFade = oldPanel->FadeTo(0, 0.3f).SetEase(Engine::Ease::Linear).OnComplete(this, swapPanels);

    ResetSelection();
    if (isMulty || !m_selectedUserCharacter) return;
    SelecteCharacter(m_selectedUserCharacter);
    CharactersChanged(); // it may have reached its maximum level and left the list
}

void BarrackLevelupListView::ResetSelection() {
    m_selectedCharacterData.clear();
    m_characters->Refresh();
    PreviewCharacterInfo();
}

void BarrackLevelupListView::OnClickMultyLevelup() {
    AlertPopupManager::Ask(Texts::MultyLevelupYesNoMessage, {.Then = IfAlive([this] { MultyLevelup(); })});
}

void BarrackLevelupListView::MultyLevelup() {
    if (m_selectedCharacterData.empty())
        return AlertPopupManager::Show(Texts::SelectLevelupCharacterAlertMessage);
    CharacterManager::Codes codes;
    for (const UserCharacter& character : m_selectedCharacterData) codes.push_back(character->ObjectCd);

    // Makes the home screen update the missions.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);
    // The animation closes the loading window.
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto finished = IfAlive([this, count = codes.size()] {
        GrowthMotions::OpenCollectiveLevelup(*this, [this, count] { OpenResult(count); });
    });
    Library<CharacterManager>()->FortifyAll(codes, finished);
}

void BarrackLevelupListView::OpenResult(size_t count) {
    BarrackContext::Say(KeeperVoiceLine::GrownStronger);
    const Callback listAgain = IfAlive([this] {
        m_characters->Show();
        ResetSelection();
        CharactersChanged();
    });
    AlertPopupManager::Show(Engine::Format(Texts::MultyLevelupResultMessage, count),
                            {.Button = Texts::Button_Confirm, .Then = listAgain});
}

} // namespace Gui::Barrack
