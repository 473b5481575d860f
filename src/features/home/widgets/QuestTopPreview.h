#pragma once

#include "features/home/widgets/ContentSelector.h"
#include "records/QuestCategory.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
}

namespace Gui {

class ThrottleClickButton;
namespace Quest {
class EventAreaSelectPopup;
class QuestCategoryButtons;
} // namespace Quest

// The choice of quest categories and expeditions.
class QuestTopPreview : public ContentSelector {
    COMPONENT(QuestTopPreview)
public:
    void OpenQuestTop();
    void OpenEventAreaSelect(); // only the choice of events

    void OnCreated() override;
    void OnDisabled() override;

private:
    void Open(bool isPopup);
    void ChooseEvent(Callback closed = {});
    void ClickButton(Core::QuestCategory questCategory);
    void InitExpeditionButton();
    void CheckExpeditionStatusBadge();

    Engine::Ref<Quest::QuestCategoryButtons> m_doors;
    Engine::Ref<Engine::Button> m_expeditionButton;
    Engine::Ref<Engine::SceneObject> m_expeditionBadge;
    Engine::Ref<Engine::Image> m_expeditionLock, m_expeditionOpen; // only one is shown
    AssetSlot<Engine::Picture> m_expeditionPicture{*this};
    Engine::Ref<Quest::EventAreaSelectPopup> m_events;
};

} // namespace Gui
