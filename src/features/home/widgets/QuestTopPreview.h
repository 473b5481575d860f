#pragma once

#include "features/home/widgets/ContentSelector.h"
#include "records/QuestCategory.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

class ThrottleClickButton;
namespace Quest {
class EventAreaSelectPopup;
}

// The kinds of quests, and the expeditions. What is closed now says when it opens.
class QuestTopPreview : public ContentSelector {
    COMPONENT(QuestTopPreview)
public:
    void OpenQuestTop();
    void OpenEventAreaSelect(); // the choice of events alone

    void InitButtonImage(); // once, until the return to the title
    void Uninitialize() { m_isInitButtons = false; }

    void OnCreated() override;
    void OnDisabled() override;

protected:
    void UpdateCountDown() override;

private:
    void Open(bool isPopup);
    void ChooseEvent(Callback closed = {});
    void ClickButton(Core::QuestCategory questCategory);
    void InitExpeditionButton();
    void CheckExpeditionStatusBadge();
    void LoadButtonImage(const Engine::Ref<Engine::Image>& image, const char* assetName);

    Engine::Ref<Engine::Button> m_mainQuestButton, m_dallyQuestButton, m_timeLimitQuestButton,
        m_eventQuestButton, m_expeditionButton;
    Engine::Ref<Engine::Label> m_limitTimeText;
    Engine::Ref<Engine::SceneObject> m_timeLimitLock, m_eventLock, m_expeditionBadge;
    Engine::Ref<Engine::Image> m_expeditionLock, m_expeditionOpen; // one of them is seen
    Engine::Ref<Quest::EventAreaSelectPopup> m_events;
    bool m_isInitButtons = false;
};

} // namespace Gui
