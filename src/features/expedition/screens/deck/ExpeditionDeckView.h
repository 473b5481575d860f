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

// The page for one place: choosing the five members, a description, and the state of the expedition.
class ExpeditionDeckView : public SlidingPage {
    COMPONENT(ExpeditionDeckView)
public:
    using Master = Engine::Ptr<const CoreManager::Expedition::ExpeditionMainMasterModel>;

    void OnCreated() override;
    void Open(const Master& expeditionMaster);
    void Reload(); // refreshes the page after a change made elsewhere

    static constexpr size_t MaxMembers = 5;
    size_t MemberCount() const;
    void SetRecommendDeckMember();

    // The commands of the status panel. Each refreshes the page afterwards.
    void UpdateExpeditionData();            // starts the expedition
    void UpdateExpeditionResultData();      // collects the rewards
    void UpdateExpeditionStopData();        // cancels it
    void CallImmediateCompleteExpedition(); // pays to finish it now

private:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserExpedition = CoreManager::Expedition::ExpeditionManager::UserExpedition;

    void LoadRecord();
    void ShowState(const UserExpedition& expedition);
    // Shows the members sent out or, if there are none, the free characters among `offered`.
    void Show(std::vector<UserCharacter> offered);

    Engine::Ref<DeckPicker> m_picker;
    Engine::Ref<ExpeditionContentsView> m_expeditionContentsView;
    Engine::Ref<ExpeditionStatusView> m_expeditionStatusView;
    Master m_expeditionMaster;
    UserExpedition m_userExpedition; // an empty one while the server has sent none
};

} // namespace Gui::Expedition
