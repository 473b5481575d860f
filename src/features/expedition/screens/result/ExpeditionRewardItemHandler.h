#pragma once

#include "engine/draw/Picture.h"
#include "features/expedition/records/ExpeditionEndModel.h"
#include "framework/BaseBehaviour.h"

#include <array>

namespace Engine {
class Image;
class Label;
class OpacityGroup;
} // namespace Engine
namespace Gui::Quest {
class StageRewardItemHandler;
}

namespace Gui::Expedition {

// A box with a reward. It opens once.
class ExpeditionRewardItemHandler : public Core::BaseBehaviour {
    COMPONENT(ExpeditionRewardItemHandler)
public:
    void CreateReward(const CoreManager::Expedition::ExpeditionRewardModel& reward);
    void OpenBox(Callback opened = {});

private:
    Engine::Ptr<Engine::Picture> m_closedBox, m_openBox;
    Engine::Ref<Engine::OpacityGroup> m_iconCG, m_boxCG;
    Engine::Ref<Quest::StageRewardItemHandler> m_itemIcon;
    Engine::Ref<Engine::Label> m_count;
    Engine::Ref<Engine::Image> m_boxIcon;
};

} // namespace Gui::Expedition
