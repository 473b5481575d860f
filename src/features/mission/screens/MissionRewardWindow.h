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

// What a mission brings, or has just brought.
class MissionRewardWindow : public PopupWindowBase {
    COMPONENT(MissionRewardWindow)
public:
    void Open(const CommonItemModel& reward, const std::string& missionName = {});

private:
    Core::SeType CloseSound() const override { return Core::SeType::Click; }

    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_titleLabel; // the mission; what it has brought needs no name
    Engine::Ref<Engine::Label> m_itemDataText;
};

} // namespace Gui::Mission
