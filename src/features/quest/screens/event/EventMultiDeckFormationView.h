#pragma once

#include "features/deck/widgets/MultiDeckFormationViewBase.h"

namespace Engine {
class Label;
}

namespace Gui::Quest {

// The two decks for an event's boss (the part quest/BossDecks). Each event has its own; a new event starts
// with those of the last one.
class EventMultiDeckFormationView : public MultiDeckFormationViewBase {
    COMPONENT(EventMultiDeckFormationView)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void Open(const Quest& userQuest);

protected:
    void SetDeckCharacters(DeckFormation decks) override;
    void SetHeaderInfo() override;
    std::string GetDeckName(size_t deck) const override;
    PvpCompleteDeckSelectView::Words DeckSelectWords() const override;
    void OnClickGotoFormation() override;
    void OnClickBattleButton() override;
    void CallUpdateDeck(const Codes& characterCds, Callback saved) override;
    bool IsOutdatedOnServer() const override;
    PvpCharacterDetailModel CreateDetailModel(const DeckFormation::UserCharacter& character) override;
    void MarkMember(const DeckFormation::UserCharacter& character,
                    CommonCharacterIconHandler& icon) const override;

private:
    int32_t DeckId() const { return m_userQuestData->Mst_QuestData->AreaId; }
    void LoadDecks();
    void Close();

    Engine::Ref<Engine::Label> m_textFieldEffect;
    Quest m_userQuestData;
};

} // namespace Gui::Quest
