#include "features/character/CharacterManager.h"

namespace CoreManager::Character {

using Engine::Json;

void CharacterManager::ChangeProtect(const std::string& characterCd, Callback callback) {
    Request(Service, "changeProtect", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::Sale(const Codes& materialCds, Callback callback) {
    Request(Service, "sale", {{"materials", materialCds}}, std::move(callback));
}

void CharacterManager::Fortify(const std::string& characterCd, int32_t count, Callback callback) {
    Request(Service, "fortify", {{"characterCd", characterCd}, {"count", count}}, std::move(callback));
}

void CharacterManager::FortifyAll(const Codes& characterCds, Callback callback) {
    Request(Service, "fortifyAll", {{"characterCds", characterCds}}, std::move(callback));
}

void CharacterManager::Awakening(const std::string& characterCd, Callback callback) {
    Request(Service, "awakening", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::ChangeLeader(const std::string& characterCd, Callback callback) {
    Request(Service, "changeLeader", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::EquipSkill(const std::string& characterCd, int32_t position, int32_t skillId,
                                  int32_t rarity, Callback callback) {
    Request(Service, "equipSkill",
            {{"characterCd", characterCd},
             {"position", position},
             {"specialSkillId", skillId},
             {"rarity", rarity}},
            std::move(callback));
}

void CharacterManager::FortifySkill(const std::string& characterCd, const std::string& spSkillCd,
                                    int32_t itemId, int32_t count, Callback callback) {
    Request(Service, "fortifySkill",
            {{"characterCd", characterCd}, {"spSkillCd", spSkillCd}, {"itemId", itemId}, {"count", count}},
            std::move(callback));
}

void CharacterManager::FortifySkillByEquipSkills(const std::string& characterCd, const std::string& spSkillCd,
                                                 int32_t count, Callback callback) {
    Request(Service, "fortifySkillByEquipSkills",
            {{"characterCd", characterCd}, {"spSkillCd", spSkillCd}, {"count", count}}, std::move(callback));
}

void CharacterManager::EquipEquipment(const std::string& characterCd, const Codes& equipmentCds,
                                      Callback callback) {
    Request(Service, "equipEquipment", {{"characterCd", characterCd}, {"equipmentCds", equipmentCds}},
            std::move(callback));
}

void CharacterManager::UseItem(const std::string& characterCd, int32_t itemId, int32_t count,
                               std::function<void(int32_t)> callback) {
    Request(Service, "useItem", {{"characterCd", characterCd}, {"itemId", itemId}, {"count", count}},
            [callback = std::move(callback)](const Json& reply) {
                // The item may bring special skills; the callback gets their number.
                if (callback) callback(static_cast<int32_t>(reply["addEquipSkills"].Elements().size()));
            });
}

void CharacterManager::SellEquipSkills(int32_t skillId, int32_t rarity, int32_t count,
                                       SellEquipSkillsCallback callback) {
    Request(Service, "sellEquipSkills", {{"specialSkillId", skillId}, {"rarity", rarity}, {"count", count}},
            [callback = std::move(callback)](const Json&) {
                if (callback) callback(Status::Success, {}); // the rewards come as presents
            });
}

void CharacterManager::Convert(int32_t shopId, int32_t shopListId, const std::string& baseCharacterCd,
                               int32_t count, std::function<void(int32_t)> callback) {
    Request(Service, "convert",
            {{"shopId", shopId},
             {"shopListId", shopListId},
             {"baseCharacterCd", baseCharacterCd},
             {"count", count}},
            // The callback gets these errors, too, so that the screen can say that the offer has expired.
            OneOf({Status::OverLimitedDuration, Status::Expired}),
            [callback = std::move(callback)](int32_t status, const Json&) {
                if (callback) callback(status);
            });
}

} // namespace CoreManager::Character
