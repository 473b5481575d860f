#include "records/SpecialEffectTypeExtension.h"

#include "engine/text/Format.h"
#include "texts/EquipmentMessages.h"

namespace Core {

namespace Texts = Gui::MessageConstants;

std::string SpecialEffectTypeExtension::ToStringFromType(SpecialEffectType type) {
    switch (type) {
    case SpecialEffectType::Hp:
        return "HP";
    case SpecialEffectType::Attack:
        return Texts::Sp_Attack;
    case SpecialEffectType::Defense:
        return Texts::Sp_Defense;
    case SpecialEffectType::Quickness:
        return "速度";
    case SpecialEffectType::Critical:
        return Texts::Sp_Critical;
    case SpecialEffectType::Avoid:
        return Texts::Sp_Avoid;
    case SpecialEffectType::HitRate:
        return Texts::Sp_HitRate;
    case SpecialEffectType::MoveSpeed:
        return Texts::Sp_MoveSpeed;
    }
    return Texts::Sp_NoSpecial;
}

std::string SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(SpecialEffectType type,
                                                                         int32_t value) {
    const std::string name = ToStringFromType(type);
    return name == Texts::Sp_NoSpecial ? name : Engine::Format("{0}+{1}", name, value);
}

} // namespace Core
