#include "features/character/records/CharacterConstants.h"

#include "records/Rarity.h"

namespace CoreManager::Character {

namespace {

// The last equipment slot is unlocked by awakenings, all other slots by level.
constexpr int32_t SkillLevels[] = {1, 11, 51, 71};
constexpr int32_t EquipLevelsOf3Slots[] = {1, 21, 1};
constexpr int32_t EquipLevelsOf4Slots[] = {1, 21, 41, 1};
constexpr int32_t EquipLevelsOf5Slots[] = {1, 21, 41, 61, 1};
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
        return EquipLevelsOf3Slots;
    case Core::Rarity::R2:
    case Core::Rarity::R3:
        return EquipLevelsOf4Slots;
    case Core::Rarity::R4:
    case Core::Rarity::R5:
    case Core::Rarity::R6:
        return EquipLevelsOf5Slots;
    default:
        return {};
    }
}

CharacterConstants::SlotThresholds CharacterConstants::EquipFrameReleaseAwakeningCount(Core::Rarity rarity) {
    // With fewer slots, the first entries drop out, as the last slot always needs the awakenings.
    return SlotThresholds(EquipAwakenings).last(EquipFrameReleaseLevel(rarity).size());
}

Core::Rarity CharacterConstants::GetRarityByStartCount(int32_t star) {
    const bool isRarity = star >= 1 && star <= 6;
    return isRarity ? static_cast<Core::Rarity>(star * Core::RarityPerStar) : Core::Rarity::NON;
}

} // namespace CoreManager::Character
