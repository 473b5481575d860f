#include "records/CharacterPotentialExtention.h"

#include "texts/SkillMessages.h"

#include <stdexcept>

namespace Core {

namespace Texts = Gui::MessageConstants;

std::string CharacterPotentialExtention::ToStringFromEnum(CharacterPotential potential) {
    // In the order of CharacterPotential, which begins with 1.
    constexpr const char* labels[] = {Texts::BattleActionTypeBody,     Texts::BattleActionTypeSpeed,
                                      Texts::BattleActionTypeStrength, Texts::BattleActionTypeTechnique,
                                      Texts::BattleActionTypeMental,   Texts::BattleActionTypeKnowledge};
    const auto index = static_cast<size_t>(static_cast<int32_t>(potential) - 1);
    if (index >= std::size(labels)) throw std::invalid_argument("no such battle type");
    return labels[index];
}

} // namespace Core
