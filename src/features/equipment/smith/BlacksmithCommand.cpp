#include "features/equipment/smith/BlacksmithCommand.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Blacksmith {

using Core::Library;
using CoreManager::Character::CharacterManager;

namespace {

// Below the loading window until it has succeeded.
void Send(std::function<void(BlacksmithCommand::Callback done)> request,
          BlacksmithCommand::Callback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [request = std::move(request), callback = std::move(callback)] {
            request([callback] {
                LoadingViewManager::Instance()->CloseLoadingWindow();
                callback();
            });
        });
}

} // namespace

void BlacksmithCommand::GotoQuest() {
    Screens::Open(MoveScenePoint::Quest, BlacksmithContext::Point);
}

void BlacksmithCommand::GotoBarrackEquipmentList(const UserEquipment& equipment) {
    BlacksmithContext::Return([equipment] { Barrack::BarrackContext::View().OpenEquipmentList(equipment); });
}
void BlacksmithCommand::GotoBarrackCharacterList(Core::BattleActionType) {
    Screens::Open(MoveScenePoint::BarrackTop, BlacksmithContext::Point);
}
void BlacksmithCommand::GotoBarrackCharacterEquipment(const UserCharacter& character) {
    using Barrack::BarrackContext;
    if (BlacksmithContext::OpenedFrom() == LoadSceneConst::BARRACK) // which waits for the player
        return BlacksmithContext::Return([character] {
            BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::BarrackEquipmentList, character);
        });
    BarrackContext::OpenPage(BlacksmithContext::Point, [character] {
        BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::BlacksmithEquipmentLevelupList,
                                                      character);
    });
}

void BlacksmithCommand::ProtectEquipment(const std::string& equipmentCd, Callback callback) {
    Send([equipmentCd](
             Callback done) { BlacksmithRules::Equipments().ChangeProtect(equipmentCd, std::move(done)); },
         std::move(callback));
}

void BlacksmithCommand::UnequipEquipment(const UserCharacter& character, const std::string& equipmentCd,
                                         Callback callback) {
    std::vector<std::string> left;
    for (const auto& equipment : BlacksmithRules::GetPlayerModelData().UserEquipments)
        if (equipment->CharacterCd == character->ObjectCd && equipment->ObjectCd != equipmentCd)
            left.push_back(equipment->ObjectCd);
    Send([wearer = character->ObjectCd, left](
             Callback done) { Library<CharacterManager>()->EquipEquipment(wearer, left, std::move(done)); },
         std::move(callback));
}

BlacksmithCommand::UserCharacter
BlacksmithCommand::GetUserCharacterByEquipment(const UserEquipment& equipment) {
    if (equipment->CharacterCd.empty()) return nullptr;
    for (const auto& character : BlacksmithRules::GetPlayerModelData().UserCharacters)
        if (character->ObjectCd == equipment->CharacterCd) return character;
    return nullptr;
}

Engine::Ptr<CoreManager::Character::UserProficiencyModel>
BlacksmithCommand::GetUserProficiencyBy(const std::string& characterCd, int32_t equipmentId) {
    return Library<CharacterManager>()->GetUserProficiency(characterCd, equipmentId);
}

} // namespace Gui::Blacksmith
