#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

namespace RaidTop {
struct RaidBossViewModel;
}

// Shows a boss's name and remaining HP.
class RaidBossStatusView : public Core::BaseBehaviour {
    COMPONENT(RaidBossStatusView)
public:
    void SetModel(const RaidTop::RaidBossViewModel& model);

protected:
    Engine::Ref<Engine::Label> bossName, bossHp;
    Engine::Ref<Engine::Image> hpFill;
};

} // namespace Gui
