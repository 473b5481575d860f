#pragma once

#include "engine/draw/Picture.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace CoreManager::User {
struct UserInfoModel;
}

namespace Gui {

// The bar along the upper edge: the player's name, level, stamina and money. Stamina updates every second.
class HomeHeaderView : public Core::BaseBehaviour {
    COMPONENT(HomeHeaderView)
public:
    void UpdateHeaderUserParams(); // all of it
    void RefreshProfile();         // name, level and the leader's face

    void OnCreated() override;

private:
    void SetStamina();
    void SetExp();

    static const CoreManager::User::UserInfoModel& User();

    Engine::Ref<Engine::Image> m_mainCharaIcon;
    Engine::Ref<Engine::Label> m_playerName, m_playerLevel;
    Engine::Ref<Engine::Image> m_expGauge;
    Engine::Ref<Engine::Label> m_expValue;
    Engine::Ref<Engine::Image> m_staminaGauge;
    Engine::Ref<Engine::Label> m_staminaValue, m_staminaRemainSec;
    Engine::Ref<Engine::Label> m_gold, m_stone;
    AssetSlot<Engine::Picture> m_face{*this};
};

} // namespace Gui
