#pragma once

#include "records/SpecialEffectType.h"

#include <string>

namespace Core {

struct SpecialEffectTypeExtension {
    // Returns the name that players see; "なし" for an unknown type.
    static std::string ToStringFromType(SpecialEffectType type);
    // Returns a text such as "攻撃力+30"; "なし" for an unknown type.
    static std::string EquipArtsGetTypeValueDescription(SpecialEffectType type, int32_t value);
};

} // namespace Core
