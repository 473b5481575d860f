#include "features/equipment/records/UserEquipmentModel.h"

#include "engine/text/Format.h"
#include "records/SpecialEffectTypeExtension.h"
#include "texts/EquipmentMessages.h"

namespace CoreManager::Equipment {

namespace Texts = Gui::MessageConstants;

RECORD(UserEquipmentModel, FIELD("objectCd", ObjectCd), FIELD("masterId", MasterId),
       FIELD("awakeningCount", AwakeningCount), FIELD("characterCd", CharacterCd),
       FIELD("position", Position), FIELD("isProtect", IsProtect), FIELD("registerDate", RegisterDate));

namespace {

using enum Core::SpecialEffectType;

// A stat that can be a special effect. If a piece raises several, only the first in SpecialStats counts.
struct SpecialStat {
    Core::SpecialEffectType Type;
    const char* Name;
    int32_t EquipmentMainMasterModel::*Min;
    int32_t EquipmentMainMasterModel::*Add;
    bool IsRate; // in thousandths

    int32_t At(const EquipmentMainMasterModel& main, int32_t enhancements) const {
        return main.*Min + main.*Add * enhancements;
    }
};
constexpr SpecialStat SpecialStats[] = {
    {Hp, "HP", &EquipmentMainMasterModel::MinHp, &EquipmentMainMasterModel::AddHp, false},
    {Quickness, "速度", &EquipmentMainMasterModel::MinSpd, &EquipmentMainMasterModel::AddSpd, false},
    {MoveSpeed, Texts::Sp_MoveSpeed, &EquipmentMainMasterModel::MinMove, &EquipmentMainMasterModel::AddMove,
     true},
    {Critical, Texts::Sp_Critical, &EquipmentMainMasterModel::MinCritical,
     &EquipmentMainMasterModel::AddCritical, true},
    {Avoid, Texts::Sp_Avoid, &EquipmentMainMasterModel::MinAvoid, &EquipmentMainMasterModel::AddAvoid, true},
    {HitRate, Texts::Sp_HitRate, &EquipmentMainMasterModel::MinHit, &EquipmentMainMasterModel::AddHit, true},
};

const SpecialStat* FindSpecialStat(const UserEquipmentModel& equipment) {
    for (const SpecialStat& stat : SpecialStats)
        if (stat.At(*equipment.MainMaster, equipment.AwakeningCount) > 0) return &stat;
    return nullptr;
}

} // namespace

std::optional<SpecialEffect> UserEquipmentModel::GetEquipmentSpEffect() const {
    const SpecialStat* stat = FindSpecialStat(*this);
    if (!stat) return std::nullopt;
    const int32_t value = stat->At(*MainMaster, AwakeningCount);
    return SpecialEffect{stat->Type, stat->Name, stat->IsRate ? value / 1000.0 : value, stat->IsRate};
}

std::string UserEquipmentModel::GetSpecialLevelupBonusLabel(int32_t levelupCount) const {
    const SpecialStat* stat = FindSpecialStat(*this);
    if (!stat) return Texts::Sp_NoSpecial;
    const int32_t value = stat->At(*MainMaster, levelupCount); // rates are in tenths of a percent
    return stat->IsRate ? Engine::Format("{0}+{1}%", stat->Name, value / 10.0)
                        : Engine::Format("{0}+{1}", stat->Name, value);
}

std::string UserEquipmentModel::GetArtLabel() const {
    return Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(MainMaster->EquipmentSkillType,
                                                                              MainMaster->EquipmentSkill);
}

std::string UserEquipmentModel::ToString() const {
    return Engine::Format(R"({{"awakeningCount":{0},"characterCd":"{1}","isProtect":{2},"masterId":{3},)"
                          R"("objectCd":"{4}","position":{5},"registerDate":"{6}"}})",
                          AwakeningCount, CharacterCd, IsProtect, MasterId, ObjectCd, Position, RegisterDate);
}

} // namespace CoreManager::Equipment
