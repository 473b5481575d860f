#include "player/PlayerModel.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "player/UserInfoModel.h"

namespace CoreManager::User {

bool PlayerModel::IsFinishedTutorial() const {
    return UserInfo && UserInfo->IsFinishedTutorial == 1;
}

bool PlayerModel::IsExpedingMember(const std::string& characterCd) const {
    return std::ranges::any_of(UserExpeditions, [&](const auto& expedition) {
        return std::ranges::find(expedition->DeckCharacterCds, characterCd) !=
               expedition->DeckCharacterCds.end();
    });
}

PlayerModel::List<Character::UserEquipSkillItemModel>
PlayerModel::GetEnableEquipSkillModels(const Character::UserCharacterModel& characterModel) const {
    const auto hasLearned = [&](int32_t skillId) {
        return std::any_of(UserEquipSkills.begin(), UserEquipSkills.end(), [&](const auto& skill) {
            return skill->CharacterCd == characterModel.ObjectCd && skill->MasterId == skillId;
        });
    };
    List<Character::UserEquipSkillItemModel> enabled;
    for (const auto& item : UserEquipSkillItems) {
        if (item->Count < 1 || !item->MainMaster) continue;
        const bool isForThisType =
            item->MainMaster->SpecialSkillType == characterModel.MainMaster->BattleUnitType;
        if (isForThisType && !hasLearned(item->MasterId)) enabled.push_back(item);
    }
    return enabled;
}

} // namespace CoreManager::User
