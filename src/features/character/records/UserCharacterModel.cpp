#include "features/character/records/UserCharacterModel.h"

#include "engine/text/Format.h"
#include "features/character/records/CharacterConstants.h"
#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/BattleSpSkillMainModel.h"
#include "features/skill/records/ExSkillRows.h"
#include "features/skill/records/NormalSkillRows.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/EasySaveUtils.h"

#include <algorithm>
#include <stdexcept>

namespace CoreManager::Character {

RECORD(UserCharacterModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId), FIELD("exp", Exp),
       FIELD("level", Level), FIELD("skillLevel", SkillLevel), FIELD("awakeningCount", AwakeningCount),
       FIELD("exceedLimitCount", ExceedLimitCount), FIELD("loyalty", Loyalty),
       FIELD("loyaltyUpdateDate", LoyaltyUpdateDate), FIELD("isProtect", IsProtect),
       FIELD("registerDate", RegisterDate));

namespace {

constexpr int32_t FirstAwakeningWithSkill = 4;

template <class Record> std::vector<Engine::Ptr<Record>>
OwnedBy(const std::string& characterCd, const std::vector<Engine::Ptr<Record>>& all) {
    std::vector<Engine::Ptr<Record>> owned;
    for (const Engine::Ptr<Record>& record : all)
        if (record && record->CharacterCd == characterCd) owned.push_back(record);
    return owned;
}

template <class Columns> bool HasColumn(const Columns& columns, int32_t index) {
    return index >= 0 && index < static_cast<int32_t>(columns.size());
}

template <class Columns> int32_t ValueAt(const Columns& columns, int32_t index, int32_t otherwise) {
    return HasColumn(columns, index) ? columns[static_cast<size_t>(index)] : otherwise;
}

int32_t ThresholdOf(CharacterConstants::SlotThresholds thresholds, int32_t index) {
    if (!HasColumn(thresholds, index)) throw std::out_of_range("the character has no such slot");
    return thresholds[static_cast<size_t>(index)];
}

int32_t CountUnlocked(int32_t reached, CharacterConstants::SlotThresholds thresholds) {
    return static_cast<int32_t>(
        std::ranges::count_if(thresholds, [&](int32_t needed) { return needed <= reached; }));
}

} // namespace

void UserCharacterModel::CopyFrom(const UserCharacterModel& model) {
    MainMaster = model.MainMaster;
    MaterialMaster = model.MaterialMaster;
    ExpMaster = model.ExpMaster;
    AwakeningGroupMaster = model.AwakeningGroupMaster;
    AwakeningLimitTypeMaster = model.AwakeningLimitTypeMaster;
    ExceedLimitTypeMaster = model.ExceedLimitTypeMaster;
    SkillMainMaster = model.SkillMainMaster;
    SkillAbilityMasters = model.SkillAbilityMasters;
    ExSkillMainMaster = model.ExSkillMainMaster;
    ExSkillAbilityMasters = model.ExSkillAbilityMasters;
    AwakeningSkillMainMaster = model.AwakeningSkillMainMaster;
    AwakeningSkillAbilityMasters = model.AwakeningSkillAbilityMasters;
    UserSpSkillList = model.UserSpSkillList;

    ObjectCd = model.ObjectCd;
    MasterId = model.MasterId;
    Exp = model.Exp;
    Level = model.Level;
    SkillLevel = model.SkillLevel;
    AwakeningCount = model.AwakeningCount;
    ExceedLimitCount = model.ExceedLimitCount;
    Loyalty = model.Loyalty;
    LoyaltyUpdateDate = model.LoyaltyUpdateDate;
    IsProtect = model.IsProtect;
    RegisterDate = model.RegisterDate;
    IsDeckOrganize = model.IsDeckOrganize;
}

int32_t UserCharacterModel::GetMaxLevel(int32_t awakeningCount) const {
    return ValueAt(AwakeningLimitTypeMaster->MaxLevel, awakeningCount, /*otherwise=*/-1);
}

int32_t UserCharacterModel::MaxLoyalty() const {
    const auto& loyalties = AwakeningLimitTypeMaster->MaxLoyalty;
    return ValueAt(loyalties, AwakeningCount, /*otherwise=*/loyalties.front());
}

int32_t UserCharacterModel::NextMaxLoyalty() const {
    return ValueAt(AwakeningLimitTypeMaster->MaxLoyalty, AwakeningCount + 1, /*otherwise=*/-1);
}

int32_t UserCharacterModel::MaxAwakeningCount() const {
    return AwakeningLimitTypeMaster->AwakeningLimitCount;
}

int32_t UserCharacterModel::MaxExceedLimitCount() const {
    return ExceedLimitTypeMaster->ExceedLimitTypeCount;
}

int32_t UserCharacterModel::NextExceedLimitMaterialCount() const {
    const auto& counts = ExceedLimitTypeMaster->MaxCount;
    return ValueAt(counts, ExceedLimitCount, /*otherwise=*/counts.front());
}

int32_t UserCharacterModel::NextLevelTotalExp() const {
    return ExpMaster->TotalExp + ExpMaster->NextLevelExp;
}

int32_t UserCharacterModel::GetIncreaseHpToLevelup() const {
    return MainMaster->AddHp;
}
int32_t UserCharacterModel::GetIncreaseAttackToLevelup() const {
    return MainMaster->AddAtk;
}
int32_t UserCharacterModel::GetIncreaseDefenseToLevelup() const {
    return MainMaster->AddDef;
}
int32_t UserCharacterModel::GetIncreaseSpeedToLevelup() const {
    return MainMaster->AddSpd;
}

bool UserCharacterModel::IsExSkill() const {
    return MainMaster->ExSkillGroupId != 0 && ExSkillReleaseCount() > 0;
}

int32_t UserCharacterModel::ExSkillReleaseCount() const {
    return ExceedLimitTypeMaster->MaxCount.front();
}

int32_t UserCharacterModel::ExSkillLevel() const {
    if (!ExceedLimitTypeMaster) return 0;
    const auto isReached = [this](int32_t level) {
        const int32_t needed = GetExceedLimitCountToExSkillLevel(level);
        return needed != 0 && needed <= ExceedLimitCount; // 0: the level is unused
    };
    int32_t level = ExSkillLevelMax();
    while (level > 0 && !isReached(level)) --level;
    return level;
}

int32_t UserCharacterModel::ExSkillLevelMax() const {
    auto level = static_cast<int32_t>(ExceedLimitTypeMaster->MaxCount.size());
    while (level > 0 && GetExceedLimitCountToExSkillLevel(level) == 0) --level;
    return level;
}

int32_t UserCharacterModel::GetExceedLimitCountToExSkillLevel(int32_t level) const {
    return ValueAt(ExceedLimitTypeMaster->MaxCount, level - 1, /*otherwise=*/0);
}

bool UserCharacterModel::IsAwakeningSkill() const {
    return MainMaster->AwakeningSkillGroupId != 0;
}

int32_t UserCharacterModel::AwakeningSkillLevel() const {
    if (!AwakeningLimitTypeMaster || AwakeningCount < FirstAwakeningWithSkill) return 0;
    return GetAwakeningLevel(AwakeningCount);
}

int32_t UserCharacterModel::AwakeningSkillLevelMax() const {
    return std::ranges::max(AwakeningLimitTypeMaster->AwakeningSkillLevel);
}

int32_t UserCharacterModel::GetAwakeningLevel(int32_t awakeningCount) const {
    if (awakeningCount < 0) return 0;
    const auto& levels = AwakeningLimitTypeMaster->AwakeningSkillLevel;
    return levels[std::min(static_cast<size_t>(awakeningCount), levels.size() - 1)];
}

std::string UserCharacterModel::SkillText() const {
    return Skill::Describe(SkillAbilityMasters);
}
std::string UserCharacterModel::ExSkillText() const {
    return Skill::Describe(ExSkillAbilityMasters);
}
std::string UserCharacterModel::AwakeningSkillText() const {
    return Skill::Describe(AwakeningSkillAbilityMasters);
}

int32_t UserCharacterModel::SkillFrameCount() const {
    return static_cast<int32_t>(CharacterConstants::SkillFrameReleaseLevel(MainMaster->Rarity).size());
}

int32_t UserCharacterModel::SkillReleaseCount() const {
    return CountUnlocked(Level, CharacterConstants::SkillFrameReleaseLevel(MainMaster->Rarity));
}

int32_t UserCharacterModel::GetSkillFrameReleaseLevel(int32_t index) const {
    return ThresholdOf(CharacterConstants::SkillFrameReleaseLevel(MainMaster->Rarity), index);
}

int32_t UserCharacterModel::EquipFrameCount() const {
    // A character that can't awaken often enough never gets the last slot.
    return CountUnlocked(AwakeningLimitTypeMaster->AwakeningLimitCount,
                         CharacterConstants::EquipFrameReleaseAwakeningCount(MainMaster->Rarity));
}

int32_t UserCharacterModel::GetEquipmentFrameReleaseLevel(int32_t index) const {
    return ThresholdOf(CharacterConstants::EquipFrameReleaseLevel(MainMaster->Rarity), index);
}

int32_t UserCharacterModel::GetEquipmentFrameReleaseAwakeningCount(int32_t index) const {
    return ThresholdOf(CharacterConstants::EquipFrameReleaseAwakeningCount(MainMaster->Rarity), index);
}

UserCharacterModel::EquipmentList UserCharacterModel::FilterOwn(const EquipmentList& equipments) const {
    return OwnedBy(ObjectCd, equipments);
}
UserCharacterModel::ProficiencyList
UserCharacterModel::FilterOwn(const ProficiencyList& proficiencies) const {
    return OwnedBy(ObjectCd, proficiencies);
}

void UserCharacterModel::SetEquipment(const EquipmentList& equipments) {
    Equipments = FilterOwn(equipments);
}
void UserCharacterModel::SetProfieiencies(const ProficiencyList& proficiencies) {
    Proficiencies = FilterOwn(proficiencies);
}

UserCharacterModel::ProficiencyList UserCharacterModel::GetMasteredProficiencies() const {
    ProficiencyList mastered;
    for (const auto& proficiency : Proficiencies)
        if (proficiency->IsMastered == 1) mastered.push_back(proficiency);
    return mastered;
}

Engine::Ptr<UserProficiencyModel> UserCharacterModel::GetProficiency(int32_t equipmentId) const {
    for (const auto& proficiency : Proficiencies)
        if (proficiency->EquipmentId == equipmentId) return proficiency;
    return nullptr;
}

void UserCharacterModel::SetCharacterSpSkillAbility(const EquipSkillList& equipSkills) {
    EquipSkillList learned = OwnedBy(ObjectCd, equipSkills);
    std::ranges::stable_sort(learned, {}, [](const auto& skill) { return skill->Position; });
    UserSpSkillList.clear();
    for (const auto& skill : learned) {
        if (!skill->MainMaster) continue;
        auto prepared = Engine::MakePtr<Skill::BattleSpSkillMainModel>();
        prepared->SpSkillMainMaster = skill->MainMaster;
        prepared->SpSkillAbilityMasters = skill->AbilityMasters;
        prepared->SpSkillLoopTime =
            static_cast<float>(skill->MainMaster->SpecialSkillTime) / MillisecondsPerSecond;
        prepared->SpSkillLevel = skill->Level;
        UserSpSkillList.push_back(prepared);
    }
}

int32_t UserCharacterModel::GetCharacterCardImageId(int32_t awakeningCount) const {
    const auto& pictures = MainMaster->CharacterResources;
    const auto last = static_cast<int32_t>(pictures.size()) - 1;
    // Awakenings without a picture of their own keep the previous one.
    for (int32_t count = std::min(awakeningCount, last); count > 0; --count)
        if (const int32_t picture = pictures[static_cast<size_t>(count)]; picture > 0) return picture;
    return pictures.front();
}

int32_t UserCharacterModel::GetCurrentResourceIndex() const {
    return characterCardIndex >= 0 ? characterCardIndex : AwakeningCount;
}

int32_t UserCharacterModel::GetCurrentCharacterCardImageId() const {
    return GetCharacterCardImageId(GetCurrentResourceIndex());
}

void UserCharacterModel::SetCharacterCardImageId(int32_t index) {
    characterCardIndex = index;
    Core::EasySaveUtils::SaveCharacterImageIndex(ObjectCd, index);
}

void UserCharacterModel::LoadCharacterResourceIndex() {
    characterCardIndex = Core::EasySaveUtils::LoadCharacterImageIndex(ObjectCd);
}

std::string UserCharacterModel::ToString() const {
    std::string id, name, skill, specialSkill;
    if (MainMaster) {
        id = std::to_string(MainMaster->CharacterId);
        name = MainMaster->Nickname + MainMaster->CharacterName;
        skill = std::to_string(MainMaster->SkillId);
        specialSkill = std::to_string(MainMaster->SpecialSkillId);
    }
    // Only for the log, so it needn't be valid JSON.
    return Engine::Format(R"({{"awakeningCount":{0},"exceedLimitCount": {1},"exp":{2},"isProtect":{3},)"
                          R"("level":{4},"loyalty":{5},"loyaltyUpdateDate":"{6}","masterId":{7},)"
                          R"("objectCd":"{8}","registerDate":"{9}","skillLevel":{10},)"
                          R"("characterId"-{11}:{12},"skill":{13},"specialSkill":{14},}})",
                          AwakeningCount, ExceedLimitCount, Exp, IsProtect, Level, Loyalty, LoyaltyUpdateDate,
                          MasterId, ObjectCd, RegisterDate, SkillLevel, id, name, skill, specialSkill);
}

} // namespace CoreManager::Character
