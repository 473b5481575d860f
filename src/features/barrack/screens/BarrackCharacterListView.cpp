#include "features/barrack/screens/BarrackCharacterListView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/character/widgets/CharaFilterSortController.h"
#include "features/character/widgets/CharacterGrid.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "ui/messages/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterListView, SlidingPage, FIELD("characters", m_characters),
               FIELD("filterSort", m_charaFilterSortController), FIELD("amount", m_characterAmount),
               FIELD("info", m_characterInfoView), FIELD("equipment", m_equipmentButton),
               FIELD("detail", m_charaDetailButton));

void BarrackCharacterListView::OnCreated() {
    m_characters->Initialize(
        {.AddUnloadList = BarrackContext::AddUnloadList,
         .Tapped = [this](const UserCharacter& character) { SelectCharacter(character); },
         .Mark =
             [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
                 icon.SetMaskSelected(IsSelectedItem(character));
             },
         .Changed = [this] { PreviewCharacterInfo(); }},
        m_characterInfoView->Host().Parent());
    const auto lead = [this](const Engine::Ref<Engine::Button>& button,
                             void (BarrackView::*open)(const UserCharacter&, BarrackView::Returned)) {
        Listen(button, [this, open] {
            SlideOut([this, open] {
                (BarrackContext::View().*
                 open)(m_selectedCharacterData,
                       [this](const UserCharacter& character) { ReturnToCharacterList(character); });
            });
        });
    };
    lead(m_equipmentButton, &BarrackView::OpenEquipmentOf);
    lead(m_charaDetailButton, &BarrackView::OpenCharcterDetailView);
}

void BarrackCharacterListView::OpenCharacterListView(Callback back, Core::BattleActionType only) {
    m_back = std::move(back);
    m_resetFilter = only != Core::BattleActionType::None;
    if (m_resetFilter) m_charaFilterSortController->SetFilterBy(only);
    ReturnToCharacterList(nullptr);
}

void BarrackCharacterListView::ReturnToCharacterList(const UserCharacter& selected) {
    Host().SetActive(true);
    m_selectedCharacterData = selected;
    BarrackContext::View().SetHeaderInfo(MessageConstants::CharacterHeaderList,
                                         [this] { CloseCharacterListView(); });
    m_characters->Show();
    PreviewCharacterInfo();
    SlideIn();
}

void BarrackCharacterListView::CloseCharacterListView() {
    SlideOut([this] {
        if (std::exchange(m_resetFilter, false)) m_charaFilterSortController->ResetFilter();
        m_back();
    });
}

void BarrackCharacterListView::SelectCharacter(const UserCharacter& character) {
    if (IsSelectedItem(character)) return;
    m_selectedCharacterData = character;
    m_characters->Refresh();
    PreviewCharacterInfo();
}

bool BarrackCharacterListView::IsSelectedItem(const UserCharacter& character) const {
    return m_selectedCharacterData && m_selectedCharacterData->ObjectCd == character->ObjectCd;
}

void BarrackCharacterListView::PreviewCharacterInfo() {
    const auto& listed = m_characters->Characters();
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    m_characterAmount->SetText(
        Engine::Format(MessageConstants::CharacterAmount, listed.size(), user.CharacterMaxCount));
    // Whoever has been filtered out isn't selected any more, and a reply may have brought a new record.
    const auto found =
        std::ranges::find_if(listed, [this](const auto& character) { return IsSelectedItem(character); });
    m_selectedCharacterData = found == listed.end() ? nullptr : *found;
    for (const auto& button : {m_equipmentButton, m_charaDetailButton})
        button->SetInteractable(m_selectedCharacterData != nullptr);
    if (m_selectedCharacterData)
        m_characterInfoView->SetCharacterInfo(m_selectedCharacterData, BarrackContext::AddUnloadList);
    else
        m_characterInfoView->SetNoInformation();
}

} // namespace Gui::Barrack
