#include "features/growth/screens/BarrackEvolutionCharacterListView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/AwakeningMaterials.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/character/widgets/CharacterGrid.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "ui/messages/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackEvolutionCharacterListView, SlidingPage, FIELD("characters", m_characters),
               FIELD("amount", m_characterAmount), FIELD("info", m_characterInfo),
               FIELD("select", m_selectButton));

using CoreManager::Character::AwakeningMaterials;

void BarrackEvolutionCharacterListView::OnCreated() {
    m_characters->Initialize(
        {.AddUnloadList = BarrackContext::AddUnloadList,
         .Tapped = [this](const UserCharacter& character) { SelecteCharacter(character); },
         .Mark =
             [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
                 if (IsSelectedCharacter(character))
                     icon.SetMaskSelected(true);
                 else
                     icon.SetMaskMaterialShortage(
                         AwakeningMaterials::IsShort(*character->AwakeningGroupMaster));
             },
         .Restrict =
             [](CharacterGridActions::CharacterList characters) {
                 std::erase_if(characters,
                               [](const auto& character) { return !character->AwakeningGroupMaster; });
                 return characters;
             },
         .Changed = [this] { CharactersChanged(); }},
        m_characterInfo->Host().Parent());
    Listen(m_selectButton, [this] { SlideOut([this] { m_chosen(m_selectedUserCharacter); }); });
}

void BarrackEvolutionCharacterListView::OnStart() {
    TipsUtils::ShowFirstTips("ES_First_CharaEvol");
}

void BarrackEvolutionCharacterListView::OpenEvolutionCharacterListView(const UserCharacter& selected,
                                                                       Chosen chosen, Callback back) {
    m_selectedUserCharacter = selected;
    m_chosen = std::move(chosen);
    m_back = std::move(back);
    BarrackContext::View().SetHeaderInfo(MessageConstants::CharacterHeader_Evolution,
                                         [this] { SlideOut([this] { m_back(); }); });
    Host().SetActive(true);
    m_characters->Show();
    CharactersChanged();
    SlideIn();
}

void BarrackEvolutionCharacterListView::CharactersChanged() {
    const auto& listed = m_characters->Characters();
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    m_characterAmount->SetText(
        Engine::Format(MessageConstants::CharacterAmount, listed.size(), user.CharacterMaxCount));
    const auto found = std::ranges::find_if(
        listed, [this](const auto& character) { return IsSelectedCharacter(character); });
    m_selectedUserCharacter = found == listed.end() ? nullptr : *found;
    PreviewCharacterInfo();
}

bool BarrackEvolutionCharacterListView::IsSelectedCharacter(const UserCharacter& character) const {
    return m_selectedUserCharacter && m_selectedUserCharacter->ObjectCd == character->ObjectCd;
}

void BarrackEvolutionCharacterListView::SelecteCharacter(const UserCharacter& character) {
    if (IsSelectedCharacter(character)) return;
    m_selectedUserCharacter = character;
    m_characters->Refresh();
    PreviewCharacterInfo();
}

void BarrackEvolutionCharacterListView::PreviewCharacterInfo() {
    m_selectButton->SetInteractable(m_selectedUserCharacter != nullptr);
    if (m_selectedUserCharacter)
        m_characterInfo->SetCharacterInfo(m_selectedUserCharacter, BarrackContext::AddUnloadList);
    else
        m_characterInfo->SetNoInformation();
}

} // namespace Gui::Barrack
