#include "records/SpecialEffectTypeExtension.h"

#include "engine/text/Format.h"

namespace Core {

namespace {

constexpr char NoEffect[] = "なし";

} // namespace

std::string SpecialEffectTypeExtension::ToStringFromType(SpecialEffectType type) {
    switch (type) {
    case SpecialEffectType::Hp:
        return "HP";
    case SpecialEffectType::Attack:
        return "攻撃力";
    case SpecialEffectType::Defense:
        return "防御力";
    case SpecialEffectType::Quickness:
        return "速度";
    case SpecialEffectType::Critical:
        return "クリティカル率";
    case SpecialEffectType::Avoid:
        return "回避率";
    case SpecialEffectType::HitRate:
        return "命中率";
    case SpecialEffectType::MoveSpeed:
        return "移動速度";
    }
    return NoEffect;
}

std::string SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(SpecialEffectType type,
                                                                         int32_t value) {
    const std::string name = ToStringFromType(type);
    return name == NoEffect ? name : Engine::Format("{0}+{1}", name, value);
}

} // namespace Core
