#include "features/barrack/screens/BarrackCharacterListView.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/widgets/CharaFilterSortController.h"
#include "texts/CharacterMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackCharacterListView, CharacterChoicePage,
               FIELD("filterSort", m_charaFilterSortController), FIELD("equipment", m_equipmentButton),
               FIELD("detail", m_charaDetailButton));

void BarrackCharacterListView::OnCreated() {
    Initialize();
    const auto showAgain = [this](const UserCharacter& last) { ReturnToCharacterList(last); };
    AddChoiceButton(m_equipmentButton, [showAgain](const UserCharacter& selected) {
        BarrackContext::View().OpenEquipmentOf(selected, showAgain);
    });
    AddChoiceButton(m_charaDetailButton, [showAgain](const UserCharacter& selected) {
        BarrackContext::View().OpenCharcterDetailView(selected, showAgain);
    });
}

void BarrackCharacterListView::OpenCharacterListView(Callback back, Core::BattleActionType only) {
    m_back = std::move(back);
    m_resetFilter = only != Core::BattleActionType::None;
    Host().SetActive(true); // first, as this sets up the filter
    if (m_resetFilter) {
        m_charaFilterSortController->ResetFilter(); // attributes chosen earlier would hide some of them
        m_charaFilterSortController->SetFilterBy(only);
    }
    ReturnToCharacterList(/*selected=*/nullptr);
}

void BarrackCharacterListView::ReturnToCharacterList(const UserCharacter& selected) {
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeaderList,
                                  [this] { CloseCharacterListView(); });
    ShowCharacters(selected);
}

void BarrackCharacterListView::CloseCharacterListView() {
    SlideOut([this] {
        if (std::exchange(m_resetFilter, false)) m_charaFilterSortController->ResetFilter();
        m_back();
    });
}

} // namespace Gui::Barrack
