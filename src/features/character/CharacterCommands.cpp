#include "features/character/CharacterManager.h"
#include "features/present/PresentManager.h"
#include "framework/LibraryManager.h"

namespace CoreManager::Character {

using Engine::Json;

namespace {

struct CharacterService : Core::Network::BaseDataService {
    CharacterService() : BaseDataService(Core::Network::ApiCategory::Character) {}
    using BaseDataService::ConnectServer;
};
const CharacterService Service;

void AddPresents(const Json& reply) {
    Core::Library<Present::PresentManager>()->AddUserPresents(reply);
}

} // namespace

void CharacterManager::Command(const char* function, Core::Network::RequestParameters parameters,
                               Callback callback) {
    Service.ConnectServer(function, std::move(parameters), ApplyThen(std::move(callback)));
}

void CharacterManager::ChangeProtect(const std::string& characterCd, Callback callback) {
    Command("changeProtect", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::Sale(const Codes& materialCds, Callback callback) {
    TrySending([&] { Command("sale", {{"materials", materialCds}}, std::move(callback)); });
}

void CharacterManager::Fortify(const std::string& characterCd, int32_t count, Callback callback) {
    Command("fortify", {{"characterCd", characterCd}, {"count", count}}, std::move(callback));
}

void CharacterManager::FortifyAll(const Codes& characterCds, Callback callback) {
    TrySending([&] { Command("fortifyAll", {{"characterCds", characterCds}}, std::move(callback)); });
}

void CharacterManager::Awakening(const std::string& characterCd, Callback callback) {
    Command("awakening", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::ChangeLeader(const std::string& characterCd, Callback callback) {
    Command("changeLeader", {{"characterCd", characterCd}}, std::move(callback));
}

void CharacterManager::EquipSkill(const std::string& characterCd, int32_t position, int32_t skillId,
                                  int32_t rarity, Callback callback) {
    Service.ConnectServer("equipSkill",
                          {{"characterCd", characterCd},
                           {"position", position},
                           {"specialSkillId", skillId},
                           {"rarity", rarity}},
                          ApplyThen([callback = std::move(callback)](const Json& reply) {
                              AddPresents(reply);
                              if (callback) callback();
                          }));
}

void CharacterManager::FortifySkill(const std::string& characterCd, const std::string& spSkillCd,
                                    int32_t itemId, int32_t count, Callback callback) {
    Command("fortifySkill",
            {{"characterCd", characterCd}, {"spSkillCd", spSkillCd}, {"itemId", itemId}, {"count", count}},
            std::move(callback));
}

void CharacterManager::FortifySkillByEquipSkills(const std::string& characterCd, const std::string& spSkillCd,
                                                 int32_t count, Callback callback) {
    Command("fortifySkillByEquipSkills",
            {{"characterCd", characterCd}, {"spSkillCd", spSkillCd}, {"count", count}}, std::move(callback));
}

void CharacterManager::EquipEquipment(const std::string& characterCd, const Codes& equipmentCds,
                                      Callback callback) {
    TrySending([&] {
        Command("equipEquipment", {{"characterCd", characterCd}, {"equipmentCds", equipmentCds}},
                std::move(callback));
    });
}

void CharacterManager::UseItem(const std::string& characterCd, int32_t itemId, int32_t count,
                               std::function<void(int32_t)> callback) {
    Service.ConnectServer("useItem", {{"characterCd", characterCd}, {"itemId", itemId}, {"count", count}},
                          ApplyThen([this, callback = std::move(callback)](const Json& reply) {
                              const int32_t added = AddUserEquipSkills(reply);
                              if (callback) callback(added);
                          }));
}

void CharacterManager::SellEquipSkills(int32_t skillId, int32_t rarity, int32_t count,
                                       SellEquipSkillsCallback callback) {
    Service.ConnectServer("sellEquipSkills",
                          {{"specialSkillId", skillId}, {"rarity", rarity}, {"count", count}},
                          ApplyThen([callback = std::move(callback)](const Json& reply) {
                              AddPresents(reply);
                              if (callback) callback(Status::Success, {}); // the rewards come as presents
                          }));
}

void CharacterManager::Convert(int32_t shopId, int32_t shopListId, const std::string& baseCharacterCd,
                               int32_t count, std::function<void(int32_t)> callback) {
    const auto applied = ApplyThen([callback](const Json& reply) {
        AddPresents(reply);
        if (callback) callback(Status::Success);
    });
    Service.ConnectServer("convert",
                          {{"shopId", shopId},
                           {"shopListId", shopListId},
                           {"baseCharacterCd", baseCharacterCd},
                           {"count", count}},
                          [callback, applied](int32_t status, const Json& reply) {
                              if (status != Status::OverLimitedDuration && status != Status::Expired)
                                  return applied(status, reply);
                              if (callback) callback(status);
                          });
}

} // namespace CoreManager::Character
