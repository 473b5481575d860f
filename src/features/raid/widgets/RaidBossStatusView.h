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

// Who a boss is, and what is left of it.
class RaidBossStatusView : public Core::BaseBehaviour {
    COMPONENT(RaidBossStatusView)
public:
    void SetModel(const RaidTop::RaidBossViewModel& model);

protected:
    Engine::Ref<Engine::Label> bossName, bossHp;
    Engine::Ref<Engine::Image> hpFill;
};

} // namespace Gui
