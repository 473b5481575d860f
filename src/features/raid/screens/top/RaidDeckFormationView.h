#pragma once

#include "features/deck/widgets/BaseDeckFormationView.h"
#include "features/deck/widgets/CharacterBoostViewModel.h"
#include "features/deck/widgets/PvpBaseDeckView.h"

namespace Gui::RaidTop {

// For choosing a deck against the boss. Characters that give more damage points are marked.
class RaidDeckFormationView : public BaseDeckFormationView {
    COMPONENT(RaidDeckFormationView)
public:
    void Open(const CharacterBoostViewModel& boost);
    void Close() { CloseDeckFormation(); }

protected:
    void AddEventListener() override;
    void SetDeckParams() override;
    PvpCharacterDetailModel CreateDetailModel(const UserCharacter& character) override;

private:
    PvpBaseDeckView::Marker Marker() const;
    void OnClickBattle();
    void OnClickDeckFormation();

    Engine::Ref<Engine::Button> battleButton;
    CharacterBoostViewModel raidBoostModel;
};

} // namespace Gui::RaidTop
