#pragma once

#include "framework/BaseBehaviour.h"
#include "records/SpecialEffectType.h"

#include <vector>

namespace CoreManager::Character {
struct UserProficiencyModel;
}
namespace Engine {
class Label;
}

namespace Gui {

// Shows the total bonuses of the arts that a character has mastered (the part equipment/ArtsTotals). Critical
// hits and movement are not shown.
class PvpQualityInfoView : public Core::BaseBehaviour {
    COMPONENT(PvpQualityInfoView)
public:
    using ProficiencyList = std::vector<Engine::Ptr<CoreManager::Character::UserProficiencyModel>>;

    void Open(const ProficiencyList& mastered);

    static std::string TotalOf(const ProficiencyList& mastered, Core::SpecialEffectType type); // "+3.5"

private:
    Engine::Ref<Engine::Label> m_attack, m_defence, m_hp, m_quickness, m_hitRate, m_avoidRate;
};

} // namespace Gui
