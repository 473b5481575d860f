#pragma once

#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/screens/ExpeditionMembers.h"
#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

#include <map>

namespace Engine {
class Button;
class OpacityGroup;
} // namespace Engine

namespace Gui::Expedition {

class ExpeditionCharacterStatusHandler;
class ExpeditionRewardItemHandler;

// The widgets for one of the expeditions.
struct ExpeditionResultRewardData {
    std::vector<Engine::Ref<ExpeditionCharacterStatusHandler>> characterHandlers;
    std::vector<Engine::Ref<ExpeditionRewardItemHandler>> handlers;

    float Open() const; // starts the animations, and returns how many seconds they take
};

// The results of all finished expeditions, collected together. The list scrolls by itself, while one
// expedition after the other shows its members' gains and opens its boxes.
class ExpeditionCollectEndResultView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionCollectEndResultView)
public:
    using Results = std::vector<CoreManager::Expedition::ExpeditionManager::Result>;
    using Members = std::map<int32_t, std::vector<std::string>>; // character codes by expedition id

    void Open(const Results& results, const Members& members, const ExpeditionMembers& before,
              const ExpeditionMembers& after);

private:
    static Engine::Routine InitItems(Engine::Ref<ExpeditionCollectEndResultView> self, Results results,
                                     Members members, ExpeditionMembers before, ExpeditionMembers after,
                                     InputLock input);
    static Engine::Routine OpenPopupFinished(Engine::Ref<ExpeditionCollectEndResultView> self,
                                             InputLock input);
    ExpeditionResultRewardData CreateGroup(const CoreManager::Expedition::ExpeditionEndModel& result,
                                           const std::vector<std::string>& members,
                                           const ExpeditionMembers& before, const ExpeditionMembers& after);
    Engine::SceneObject& CreateRow(const Engine::Ref<Engine::SceneObject>& row);
    float ScrollThrough(); // returns how many seconds it takes
    void OnNext();

    Engine::Ref<Engine::SceneObject> m_frame, m_content, m_confirm;
    Engine::Ref<Engine::Button> m_maskButton, m_frameButton;
    Engine::Ref<Engine::OpacityGroup> m_contentCanvasGroup;
    // Templates for the rows
    Engine::Ref<Engine::SceneObject> m_contentTitle, m_characterRC, m_itemList, m_itemEmptyRC;
    Engine::Ref<ExpeditionRewardItemHandler> m_itemRC;
    std::vector<ExpeditionResultRewardData> m_expeditionResultRewardList;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rows;
};

} // namespace Gui::Expedition
