#include "features/barrack/widgets/CharacterChoicePage.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"

#include <algorithm>

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterChoicePage, SlidingPage, FIELD("characters", m_characters),
               FIELD("info", m_characterInfo));

void CharacterChoicePage::Initialize(CharacterGridActions actions) {
    actions.AddUnloadList = BarrackContext::AddUnloadList;
    actions.Tapped = [this](const UserCharacter& character) { SelectCharacter(character); };
    actions.Changed = [this] { PreviewCharacterInfo(); };
    if (!actions.Mark)
        actions.Mark = [this](const UserCharacter& character, CommonCharacterIconHandler& icon) {
            icon.SetMaskSelected(IsSelectedCharacter(character));
        };
    m_characters->Initialize(std::move(actions), m_characterInfo->Host().Parent());
}

void CharacterChoicePage::AddChoiceButton(Engine::Ref<Engine::Button> button, Chosen chosen) {
    m_choiceButtons.push_back(button);
    Listen(button,
           [this, chosen = std::move(chosen)] { SlideOut([this, chosen] { chosen(m_selectedCharacter); }); });
}

void CharacterChoicePage::ShowCharacters(const UserCharacter& selected) {
    Host().SetActive(true);
    m_selectedCharacter = selected;
    m_characters->Show();
    PreviewCharacterInfo();
    SlideIn();
}

bool CharacterChoicePage::IsSelectedCharacter(const UserCharacter& character) const {
    return m_selectedCharacter && m_selectedCharacter->ObjectCd == character->ObjectCd;
}

void CharacterChoicePage::SelectCharacter(const UserCharacter& character) {
    if (IsSelectedCharacter(character)) return;
    m_selectedCharacter = character;
    m_characters->Refresh();
    PreviewCharacterInfo();
}

void CharacterChoicePage::PreviewCharacterInfo() {
    // A character that was filtered out is no longer selected, and a reply may have replaced its record.
    const auto& listed = m_characters->Characters();
    const auto found = std::ranges::find_if(
        listed, [this](const auto& character) { return IsSelectedCharacter(character); });
    m_selectedCharacter = found == listed.end() ? nullptr : *found;
    for (const auto& button : m_choiceButtons) button->SetInteractable(m_selectedCharacter != nullptr);
    if (m_selectedCharacter)
        m_characterInfo->SetCharacterInfo(m_selectedCharacter, BarrackContext::AddUnloadList);
    else
        m_characterInfo->SetNoInformation();
}

} // namespace Gui::Barrack
