#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class CountPicker;
}

namespace Gui::Quest {

class StaminaCostView;

// How often to clear a quest by ticket, all at once (the part quest/CleanOut).
class UseCleanOutTicket : public Core::BaseBehaviour {
    COMPONENT(UseCleanOutTicket)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;
    using Chosen = std::function<void(int32_t count)>;

    void OnCreated() override;
    void OpenUseSkipPopup(const Quest& userQuestData, Chosen callback);

private:
    static constexpr int32_t MAX_TICKET_USE_AVAILABLE_LIMIT = 10; // at once

    void ShowCount();
    bool Allows(int32_t wanted); // or says why not
    void OnClickSkip();
    bool TellOfLimits(); // the server's and the player's own; the count may fall
    void ClosePopup(Callback closed = {});

    Engine::Ref<Engine::SceneObject> m_window, m_emptyWarning;
    Engine::Ref<Engine::Image> m_ticketImage;
    Engine::Ref<CountPicker> m_executeCount;
    Engine::Ref<Engine::Button> m_returnButton, m_skipButton;
    Engine::Ref<Engine::Label> m_skipTicketPossessionText, m_restExecuteCountText;
    Engine::Ref<StaminaCostView> m_cost;
    AssetPlace<Engine::Picture> m_ticket{*this};
    int32_t m_remainderSkipTicketPossession = 0;
    Quest m_userQuestData;
    Chosen m_actionCallback;
};

} // namespace Gui::Quest
