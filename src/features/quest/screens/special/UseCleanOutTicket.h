#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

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

// Asks how many times to clear a quest by ticket (the part quest/CleanOut).
class UseCleanOutTicket : public Core::BaseBehaviour {
    COMPONENT(UseCleanOutTicket)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;
    using Chosen = std::function<void(int32_t count)>;

    void OnCreated() override;
    void OpenUseSkipPopup(const Quest& userQuestData, Chosen callback);

private:
    static constexpr int32_t MAX_TICKET_USE_AVAILABLE_LIMIT = 10; // at a time

    void ShowCount();
    bool CheckDailyLimits(int32_t wanted); // whether today's limits allow it; may tell the player why not
    void OnClickSkip();
    bool RefuseIfOverLimit(); // true if the count is over a limit; may lower it
    void ClosePopup(Callback closed = {});

    Engine::Ref<Engine::SceneObject> m_window, m_emptyWarning;
    Engine::Ref<Engine::Image> m_ticketImage;
    Engine::Ref<CountPicker> m_executeCount;
    Engine::Ref<Engine::Button> m_returnButton, m_skipButton;
    Engine::Ref<Engine::Label> m_skipTicketPossessionText, m_restExecuteCountText;
    Engine::Ref<StaminaCostView> m_cost;
    AssetSlot<Engine::Picture> m_ticket{*this};
    int32_t m_remainderSkipTicketPossession = 0;
    Quest m_userQuestData;
    Chosen m_actionCallback;
};

} // namespace Gui::Quest
