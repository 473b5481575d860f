#pragma once

#include "records/SpecialEffectType.h"

#include <string>

namespace Core {

struct SpecialEffectTypeExtension {
    // What players call it; "なし" for no effect at all.
    static std::string ToStringFromType(SpecialEffectType type);
    // "攻撃力+30"; "なし" for no effect at all.
    static std::string EquipArtsGetTypeValueDescription(SpecialEffectType type, int32_t value);
};

} // namespace Core
