#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::Quest {

// Who the boss is, and what is left of it.
class QuestBossStatusView : public Core::BaseBehaviour {
    COMPONENT(QuestBossStatusView)
public:
    void SetModel(float hpGauge, const std::string& hpGaugeString, const std::string& name);

private:
    Engine::Ref<Engine::Label> bossName, bossHp;
    Engine::Ref<Engine::Image> hpFill;
};

} // namespace Gui::Quest
