#include "features/equipment/widgets/WornEquipment.h"

#include "features/character/CharacterManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

#include <algorithm>

namespace Gui {

using Core::Library;
using CoreManager::Character::CharacterManager;
using CoreManager::Equipment::EquipmentManager;

namespace {

void OpenLoadingWindow() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

// Returns a callback for the request, which closes the loading window first.
WornEquipment::Callback CloseLoadingWindowThen(WornEquipment::Callback callback) {
    return [callback = std::move(callback)] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback();
    };
}

} // namespace

std::vector<WornEquipment::UserEquipment> WornEquipment::Of(const std::string& characterCd) {
    std::vector<UserEquipment> worn;
    for (const auto& equipment : CoreManager::User::Player().UserEquipments)
        if (equipment->CharacterCd == characterCd && equipment->MainMaster) worn.push_back(equipment);
    std::ranges::stable_sort(worn, {}, [](const auto& equipment) { return equipment->Position; });
    return worn;
}

WornEquipment::UserCharacter WornEquipment::WearerOf(const UserEquipment& equipment) {
    if (equipment->CharacterCd.empty()) return nullptr;
    return Library<CharacterManager>()->GetUserCharacter(equipment->CharacterCd);
}

Engine::Ptr<CoreManager::Character::UserProficiencyModel>
WornEquipment::ProficiencyOfWearer(const UserEquipment& equipment) {
    if (equipment->CharacterCd.empty()) return nullptr;
    return Library<CharacterManager>()->GetUserProficiency(equipment->CharacterCd, equipment->MasterId);
}

void WornEquipment::Wear(const std::string& characterCd, const Codes& equipmentCds, Callback callback) {
    OpenLoadingWindow();
    Library<CharacterManager>()->EquipEquipment(characterCd, equipmentCds,
                                                CloseLoadingWindowThen(std::move(callback)));
}

void WornEquipment::TakeOff(const UserEquipment& equipment, Callback callback) {
    Codes kept;
    for (const auto& worn : Of(equipment->CharacterCd))
        if (worn->ObjectCd != equipment->ObjectCd) kept.push_back(worn->ObjectCd);
    Wear(equipment->CharacterCd, kept, std::move(callback));
}

void WornEquipment::ChangeProtect(const UserEquipment& equipment, Callback callback) {
    const Callback changed = [equipment, callback = std::move(callback)] {
        // The reply has created a new record; the screen still uses the old one.
        if (const auto newRecord = Library<EquipmentManager>()->GetUserEquipment(equipment->ObjectCd))
            equipment->IsProtect = newRecord->IsProtect;
        callback();
    };
    OpenLoadingWindow();
    Library<EquipmentManager>()->ChangeProtect(equipment->ObjectCd, CloseLoadingWindowThen(changed));
}

} // namespace Gui
