#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Expedition {
struct ExpeditionMainMasterModel;
struct UserExpeditionModel;
} // namespace CoreManager::Expedition
namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Expedition {

class ExpeditionDeckView;

// Shows the state of one expedition, with buttons to start, cancel or finish it, or to collect the rewards.
class ExpeditionStatusView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionStatusView)
public:
    using Master = Engine::Ptr<const CoreManager::Expedition::ExpeditionMainMasterModel>;
    using UserExpedition = Engine::Ptr<CoreManager::Expedition::UserExpeditionModel>;

    void OnCreated() override;
    void SetData(const UserExpedition& expedition, const Master& master,
                 Engine::Ref<ExpeditionDeckView> deckSettingView);

private:
    void SetStatus();
    void SetExpeditionStartMessage();
    void UpdateExpeditionTimer();

    void OnClickExpeditionStart();
    void OnClickExpeditionStop();
    void OnClickExpeditionFinish();
    void OnClickExpeditionResult();
    void FinishNow();
    void OpenTransactionConfirm(Callback closed);
    bool IsGoldCostExpedition() const; // whether the player can pay for it
    int32_t ImmediateCompleteGems() const;

    Engine::Ref<Engine::Label> m_message; // the time left, or a note that the expedition is over
    Engine::Ref<Engine::SceneObject> m_startMessages;
    Engine::Ref<Engine::Label> m_userGold, m_goldCost, m_needTime;
    Engine::Ref<Engine::Button> m_startButton, m_deckRecommendButton, m_stopButton, m_finishButton,
        m_resultButton, m_restartButton;
    // Only one of these is shown.
    Engine::Ref<Engine::SceneObject> m_searchStartButtons, m_searchingButtons, m_checkResultButtons,
        m_researchButtons;

    Engine::Ref<ExpeditionDeckView> m_deckSettingView;
    UserExpedition m_userExpedition;
    Master m_expeditionMaster;
    int32_t m_restartId = 0; // the expedition just collected, which can be started again
    Engine::Subscription m_disposable;
};

} // namespace Gui::Expedition
