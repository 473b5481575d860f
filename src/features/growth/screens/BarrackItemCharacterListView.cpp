#include "features/growth/screens/BarrackItemCharacterListView.h"

#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackContext.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackItemCharacterListView, CharacterChoicePage, FIELD("select", m_selectButton));

void BarrackItemCharacterListView::OnCreated() {
    Initialize();
    AddChoiceButton(m_selectButton, [this](const UserCharacter& character) { m_chosen(character); });
}

void BarrackItemCharacterListView::OpenItemCharacterListView(const UserCharacter& before, Chosen chosen) {
    m_chosen = std::move(chosen);
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeaderList,
                                  [this, before] { SlideOut([this, before] { m_chosen(before); }); });
    ShowCharacters(before);
}

} // namespace Gui::Barrack
