#include "features/deck/widgets/PvpCompleteDeckSelectView.h"

#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(PvpCompleteDeckSelectView, BaseDeckFormationView, FIELD("cancel", m_cancelButton),
               FIELD("apply", m_applyButton), FIELD("shade", m_maskButton));

void PvpCompleteDeckSelectView::AddEventListener() {
    BaseDeckFormationView::AddEventListener();
    Listen(m_applyButton, [this] { OnClickCompleteDeckApply(); });
    for (const auto& button : {m_cancelButton, m_maskButton})
        Listen(button, Core::SeType::Cancel, [this] { CloseDeckFormation(); });
}

void PvpCompleteDeckSelectView::Open(Words words, UnloadListAction addUnloadList, Apply apply,
                                     PvpBaseDeckView::Marker mark) {
    m_words = words;
    m_mark = std::move(mark);
    m_apiCall = std::move(apply);
    OpenDeckFormation(std::move(addUnloadList));
}

void PvpCompleteDeckSelectView::SetDeckParams() {
    BaseDeckFormationView::SetDeckParams();
    m_deckView->MarkMembers(m_mark);
}

void PvpCompleteDeckSelectView::OnClickCompleteDeckApply() {
    AlertPopupManager::Ask(Engine::Format(m_words.ApplyConformMessage, m_selecedDeck->Name()),
                           {.Then = IfAlive([this] { CompleteDeckApply(); })});
}

void PvpCompleteDeckSelectView::CompleteDeckApply() {
    std::vector<UserCharacter> characters;
    for (const auto& member : m_selecedDeck->DeckCharacters)
        if (member->Character) characters.push_back(member->Character);
    const Callback applied = IfAlive([this] {
        AlertPopupManager::Show(Engine::Format(m_words.ApplyFinishMessage, m_selecedDeck->Name()),
                                {.Button = MessageConstants::Button_Close,
                                 .Then = IfAlive([this] { CloseDeckFormation(); }),
                                 .LooksLikeYes = true});
    });
    m_apiCall(characters, applied);
}

} // namespace Gui
