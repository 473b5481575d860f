#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Animator;
class Button;
class Image;
class Label;
class OpacityGroup;
} // namespace Engine
namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui {

class RankThumbnailHandler;
class StandingCharacter;

// The selected character, animated, with its values and the button that makes it the leader.
class LoadInformationCharacterInfoView : public Core::BaseBehaviour {
    COMPONENT(LoadInformationCharacterInfoView)
public:
    void SetCharacterInfo(const CoreManager::Character::UserCharacterModel& character, bool isNowLeader);

private:
    void SetButton(bool isNowLeader);

    Engine::Ref<Engine::OpacityGroup> m_dataPanelCG;
    Engine::Ref<StandingCharacter> m_miniCharacter;
    Engine::Ref<Engine::Label> m_characterPositionAndName, m_charaLevel, m_levelExp, m_total, m_hp, m_attack,
        m_defense;
    Engine::Ref<Engine::Image> m_levelExpGauge, m_attribute, m_battleActionType;
    Engine::Ref<RankThumbnailHandler> m_rankThumbnailHandler;
    Engine::Ref<Engine::Button> m_button;
    Engine::Ref<Engine::Label> m_buttonLabel;
    Engine::Ref<Engine::Animator> m_buttonAnim;
};

} // namespace Gui
