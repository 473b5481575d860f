#include "features/deck/widgets/DeckPicker.h"

#include "engine/widgets/Button.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/widgets/DeckStack.h"

namespace Gui {

COMPONENT_TYPE(DeckPicker, Core::BaseBehaviour, FIELD("characters", m_characters),
               FIELD("members", m_deckMemberHandler), OPTIONAL_FIELD("switch", m_switchButton),
               OPTIONAL_FIELD("stack", m_stack));

using Icon = CommonCharacterIconHandler;

void DeckPicker::Initialize(DeckPickerActions actions, Engine::Ref<Engine::SceneObject> panel) {
    m_actions = std::move(actions);
    m_characters->Initialize(
        {.AddUnloadList = m_actions.AddUnloadList,
         .Tapped = [this](const UserCharacter& character) { OnClickCharacter(character); },
         .Mark = [this](const UserCharacter& character, Icon& icon) { MarkInList(character, icon); },
         .Restrict = m_actions.Restrict},
        panel);
    if (m_switchButton) Listen(m_switchButton, [this] { OnClickSwitch(); });
}

void DeckPicker::Open(DeckFormation formation) {
    m_formation = std::move(formation);
    if (m_stack) m_stack->BringToFront(m_formation.Front(), /*seconds=*/0);
    m_characters->Show();
    Unselect();
}

void DeckPicker::Replace(const std::vector<UserCharacter>& characters) {
    m_formation.Replace(characters);
    Changed();
}

void DeckPicker::Refresh() {
    for (size_t place = 0; place < m_deckMemberHandler.size(); ++place) DrawFrame(place);
    m_characters->Refresh();
}

// Taps

void DeckPicker::OnClickCharacter(const UserCharacter& character) {
    if (UnavailableMaskOf(character)) return;
    // The first tap selects a character, the second adds or removes it.
    if (!IsSelected(character, /*isInDeck=*/false)) return Select(character, /*isInDeck=*/false);
    if (m_formation.Has(character))
        m_formation.Remove(character);
    else if (!m_formation.IsFull())
        m_formation.Add(character);
    else
        return;
    Changed();
}

void DeckPicker::OnClickDeckMember(size_t place) {
    if (m_actions.IsDeckLocked && m_actions.IsDeckLocked()) return;
    m_characters->ShowPanel();
    const UserCharacter character = m_formation.At(place); // not null: free places can't be tapped
    // The first tap selects a member, the second removes it.
    if (!IsSelected(character, /*isInDeck=*/true)) return Select(character, /*isInDeck=*/true);
    m_formation.Remove(character);
    Changed();
}

void DeckPicker::OnClickSwitch() {
    m_formation.BringNextToFront();
    m_stack->BringToFront(m_formation.Front());
    Refresh();
}

bool DeckPicker::IsSelected(const UserCharacter& character, bool isInDeck) const {
    return m_selectedCharacter && character->ObjectCd == m_selectedCharacter->ObjectCd &&
           m_isSelectDeckFrame == isInDeck;
}

void DeckPicker::Select(const UserCharacter& character) {
    Select(character, character && m_isSelectDeckFrame);
}

void DeckPicker::Select(const UserCharacter& character, bool isInDeck) {
    m_selectedCharacter = character;
    m_isSelectDeckFrame = isInDeck;
    m_actions.Selected(character);
    Refresh();
}

void DeckPicker::Changed() {
    if (m_actions.Changed) m_actions.Changed();
    Unselect();
}

// Drawing

void DeckPicker::DrawFrame(size_t place) {
    Icon& icon = *m_deckMemberHandler[place];
    const UserCharacter character = m_formation.At(place);
    if (!character) {
        icon.SetBlankFrame();
        icon.SetMaskClear(false); // the boost marks, too
        icon.SetHpGauge(/*value=*/0, /*isShown=*/false);
        return;
    }
    icon.SetCharacterInfo(character->MainMaster, m_actions.AddUnloadList,
                          [this, place] { OnClickDeckMember(place); });
    if (m_actions.Mark) m_actions.Mark(character, icon, /*isInDeck=*/true);
    if (IsSelected(character, /*isInDeck=*/true)) icon.SetMaskTapUnselect(true);
}

DeckPickerActions::Mask DeckPicker::UnavailableMaskOf(const UserCharacter& character) const {
    return m_actions.UnavailableMask ? m_actions.UnavailableMask(character) : nullptr;
}

DeckPickerActions::Mask DeckPicker::MaskInList(const UserCharacter& character) const {
    if (const DeckPickerActions::Mask mask = UnavailableMaskOf(character)) return mask;
    const bool isMember = m_formation.Has(character);
    if (!IsSelected(character, /*isInDeck=*/false)) return isMember ? &Icon::SetMaskDeckMember : nullptr;
    if (isMember) return &Icon::SetMaskTapUnselect;
    return m_formation.IsFull() ? &Icon::SetMaskChoose : &Icon::SetMaskTapOgnize;
}

void DeckPicker::MarkInList(const UserCharacter& character, Icon& icon) const {
    const auto clearBoostIcon = [&icon] { icon.SetCommonBoostIcon(/*path=*/""); };
    icon.SetMaskClear(false); // the boost marks, too
    clearBoostIcon();
    if (m_actions.Mark) m_actions.Mark(character, icon, /*isInDeck=*/false);
    const DeckPickerActions::Mask mask = MaskInList(character);
    if (!mask) return;

    // The mask replaces the other marks. The boost icon stays, unless the character can't be picked.
    icon.SetMaskClear(false);
    if (UnavailableMaskOf(character)) clearBoostIcon();
    (icon.*mask)(/*isShown=*/true);
}

} // namespace Gui
