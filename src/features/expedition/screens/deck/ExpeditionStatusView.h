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

// How things stand at one place, and what can be done about it: setting out, waiting, turning back, handing
// over what was found.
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
    bool IsGoldCostExpedition() const; // there is enough for it
    int32_t ImmediateCompleteGems() const;

    Engine::Ref<Engine::Label> m_message; // how long still, or that they are back
    Engine::Ref<Engine::SceneObject> m_startMessages;
    Engine::Ref<Engine::Label> m_userGold, m_goldCost, m_needTime;
    Engine::Ref<Engine::Button> m_startButton, m_deckRecommendButton, m_stopButton, m_finishButton,
        m_resultButton, m_restartButton;
    // One of them is shown.
    Engine::Ref<Engine::SceneObject> m_searchStartButtons, m_searchingButtons, m_checkResultButtons,
        m_researchButtons;

    Engine::Ref<ExpeditionDeckView> m_deckSettingView;
    UserExpedition m_userExpedition;
    Master m_expeditionMaster;
    int32_t m_restartId = 0; // from where somebody has just come home, and could go again
    Engine::Subscription m_disposable;
};

} // namespace Gui::Expedition
