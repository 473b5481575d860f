#include "features/character/CharacterConstants.h"

namespace CoreManager::Character {

namespace {

// The last equipment slot is unlocked by awakenings, all other slots by level.
constexpr int32_t SkillLevels[] = {1, 11, 51, 71};
constexpr int32_t EquipLevels3[] = {1, 21, 1};
constexpr int32_t EquipLevels4[] = {1, 21, 41, 1};
constexpr int32_t EquipLevels5[] = {1, 21, 41, 61, 1};
constexpr int32_t EquipAwakenings[] = {0, 0, 0, 0, 4};

} // namespace

CharacterConstants::SlotThresholds CharacterConstants::SkillFrameReleaseLevel(Core::Rarity rarity) {
    switch (rarity) {
    case Core::Rarity::R1:
    case Core::Rarity::R2:
        return SlotThresholds(SkillLevels).first(2);
    case Core::Rarity::R3:
    case Core::Rarity::R4:
        return SlotThresholds(SkillLevels).first(3);
    case Core::Rarity::R5:
    case Core::Rarity::R6:
        return SkillLevels;
    default:
        return {};
    }
}

CharacterConstants::SlotThresholds CharacterConstants::EquipFrameReleaseLevel(Core::Rarity rarity) {
    switch (rarity) {
    case Core::Rarity::R1:
        return EquipLevels3;
    case Core::Rarity::R2:
    case Core::Rarity::R3:
        return EquipLevels4;
    case Core::Rarity::R4:
    case Core::Rarity::R5:
    case Core::Rarity::R6:
        return EquipLevels5;
    default:
        return {};
    }
}

CharacterConstants::SlotThresholds CharacterConstants::EquipFrameReleaseAwakeningCount(Core::Rarity rarity) {
    return SlotThresholds(EquipAwakenings).last(EquipFrameReleaseLevel(rarity).size());
}

Core::Rarity CharacterConstants::GetRarityByStartCount(int32_t star) {
    return star >= 1 && star <= 6 ? static_cast<Core::Rarity>(star * 10) : Core::Rarity::NON;
}

} // namespace CoreManager::Character
