#include "features/character/records/UserCharacterModel.h"

#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"

namespace CoreManager::Character {

RECORD(UserCharacterModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("skillLevel", SkillLevel), FIELD("awakeningCount", AwakeningCount),
       FIELD("exceedLimitCount", ExceedLimitCount), FIELD("loyalty", Loyalty),
       FIELD("loyaltyUpdateDate", LoyaltyUpdateDate), FIELD("isProtect", IsProtect),
       FIELD("registerDate", RegisterDate));

namespace {

template <class Record> std::vector<Engine::Ptr<Record>>
OwnedBy(const std::string& characterCd, const std::vector<Engine::Ptr<Record>>& all) {
    std::vector<Engine::Ptr<Record>> owned;
    for (const Engine::Ptr<Record>& record : all)
        if (record->CharacterCd == characterCd) owned.push_back(record);
    return owned;
}

constexpr int32_t FirstAwakeningWithSkill = 4;

} // namespace

void UserCharacterModel::SetEquipment(
    const std::vector<Engine::Ptr<Equipment::UserEquipmentModel>>& equipments) {
    Equipments = OwnedBy(ObjectCd, equipments);
}

void UserCharacterModel::SetProfieiencies(
    const std::vector<Engine::Ptr<UserProficiencyModel>>& proficiencies) {
    Proficiencies = OwnedBy(ObjectCd, proficiencies);
}

int32_t UserCharacterModel::ExSkillLevel() const {
    if (!ExceedLimitTypeMaster) return 0;
    const auto& needed = ExceedLimitTypeMaster->MaxCount;
    for (size_t level = needed.size(); level > 0; --level)
        if (needed[level - 1] != 0 && needed[level - 1] <= ExceedLimitCount)
            return static_cast<int32_t>(level);
    return 0;
}

int32_t UserCharacterModel::AwakeningSkillLevel() const {
    if (!AwakeningLimitTypeMaster || AwakeningCount < FirstAwakeningWithSkill) return 0;
    return AwakeningLimitTypeMaster->AwakeningSkillLevel.at(static_cast<size_t>(AwakeningCount));
}

} // namespace CoreManager::Character
