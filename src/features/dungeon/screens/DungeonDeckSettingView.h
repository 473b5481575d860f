#pragma once

#include "features/dungeon/screens/DungeonStagePointHandler.h"
#include "ui/SlidingPage.h"

namespace Gui {
class BarrackCharacterInfoView;
class DeckPicker;
} // namespace Gui

namespace Gui::Dungeon {

// Selects the party for a square. Lost HP carries over, so no character can fight every time.
class DungeonDeckSettingView : public SlidingPage {
    COMPONENT(DungeonDeckSettingView)
public:
    using Square = DungeonStagePointHandler::Square;

    void OnCreated() override;
    void OpenCharacterListView(const Square& square);
    void ReturnToDeckSettingView(); // shows the party again as it was left

    // Have no caller yet. The first confirms that the party has been set, the second leads on to another
    // screen, but not without anybody in the party.
    static void SettingDeckPopup(Callback confirmed);
    void UpdateDeckAndJump(const Callback& jump) const;

private:
    bool IsDeckMemberSelected() const;
    void CheckSortieButton();
    void OnClickSortieButton();
    void CloseCharacterListView();

    Engine::Ref<DeckPicker> m_picker;
    Engine::Ref<BarrackCharacterInfoView> m_characterInfoView;
    Engine::Ref<Engine::Button> m_sortieButton;
    Square m_square;
};

} // namespace Gui::Dungeon
