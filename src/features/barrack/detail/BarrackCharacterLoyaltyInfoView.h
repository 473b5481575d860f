#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::Barrack {

class CharacterPreviewBanner;

// A character's loyalty, and its proposals to the player: what to build and what to craft.
class BarrackCharacterLoyaltyInfoView : public Core::BaseBehaviour {
    COMPONENT(BarrackCharacterLoyaltyInfoView)
public:
    void OpenCharacterSuggest(const CoreManager::Character::UserCharacterModel& character);

private:
    void SetLoyalty(const CoreManager::Character::UserCharacterModel& character);
    void SetExSkillExceedLimit(const CoreManager::Character::UserCharacterModel& character);

    Engine::Ref<Engine::Label> m_loyalty, m_exSkillExceedLimitCount;
    Engine::Ref<Engine::Image> m_loyaltyGauge;
    Engine::Ref<CharacterPreviewBanner> m_facility, m_equipment;
};

} // namespace Gui::Barrack
