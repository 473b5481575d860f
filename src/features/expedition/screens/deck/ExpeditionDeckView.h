#pragma once

#include "features/expedition/ExpeditionManager.h"
#include "ui/SlidingPage.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {
class DeckPicker;
}

namespace Gui::Expedition {

class ExpeditionContentsView;
class ExpeditionStatusView;

// Who goes to one place: five out of all characters, what is known of the place, and how things stand there.
class ExpeditionDeckView : public SlidingPage {
    COMPONENT(ExpeditionDeckView)
public:
    using Master = Engine::Ptr<const CoreManager::Expedition::ExpeditionMainMasterModel>;

    void OnCreated() override;
    void Open(const Master& expeditionMaster);
    void LookAgain(); // something has happened without this page

    static constexpr size_t MostMembers = 5;
    size_t MemberCount() const;
    void SetRecommendDeckMember();

    // What the status panel has asked the player for. Each ends with the page as it is then.
    void UpdateExpeditionData();            // they set out
    void UpdateExpeditionResultData();      // they hand over what was found
    void UpdateExpeditionStopData();        // they turn back
    void CallImmediateCompleteExpedition(); // they are there at once

private:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserExpedition = CoreManager::Expedition::ExpeditionManager::UserExpedition;

    void TakeRecord();
    void ShowAs(const UserExpedition& expedition);
    void Show(std::vector<UserCharacter> offered); // who is there, or else those of them who are free

    Engine::Ref<DeckPicker> m_picker;
    Engine::Ref<ExpeditionContentsView> m_expeditionContentsView;
    Engine::Ref<ExpeditionStatusView> m_expeditionStatusView;
    Master m_expeditionMaster;
    UserExpedition m_userExpedition; // one made from the row while the server has sent none
};

} // namespace Gui::Expedition
