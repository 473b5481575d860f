#pragma once

#include "features/item/widgets/CommonItemModel.h"
#include "ui/PopupWindowBase.h"

#include <string>

namespace Engine {
class Label;
}
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Mission {

// Shows the reward that a mission offers or has just given.
class MissionRewardWindow : public PopupWindowBase {
    COMPONENT(MissionRewardWindow)
public:
    void Open(const CommonItemModel& reward, const std::string& missionName = {});

private:
    Core::SeType CloseSound() const override { return Core::SeType::Click; }

    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_titleLabel; // the mission's name; not shown for a reward just given
    Engine::Ref<Engine::Label> m_itemDataText;
};

} // namespace Gui::Mission
