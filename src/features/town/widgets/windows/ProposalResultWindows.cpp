#include "features/town/widgets/windows/ProposalResultWindows.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/skill/records/NormalSkillRows.h"
#include "framework/LibraryManager.h"
#include "records/SpecialEffectTypeExtension.h"
#include "scenes/Screens.h"

namespace Gui::Town {

using Core::Library;
using CoreManager::Town::UserTownUnitModel;

COMPONENT_TYPE(ProposalResultWindow, TownWindow, FIELD("name", m_name), FIELD("description", m_description));
COMPONENT_TYPE(SuggestWeaponResultWindowView, ProposalResultWindow, FIELD("icon", m_facilityIcon),
               FIELD("right", m_rightButton));
COMPONENT_TYPE(NewSkillResultWindowView, ProposalResultWindow);

void ProposalResultWindow::Open(const std::string& name, const std::string& description) {
    m_name->SetText(name);
    m_description->SetText(description);
    TownWindow::Open();
}

void SuggestWeaponResultWindowView::OnCreated() {
    ProposalResultWindow::OnCreated();
    const auto goToBlacksmith = [] { Screens::Open(MoveScenePoint::BlacksmithTop, MoveScenePoint::Home); };
    // Wait a frame: the loading window first shows the last frame, which mustn't contain this window.
    const auto goSoon = [this, goToBlacksmith] { CallLater(0, goToBlacksmith); };
    Listen(m_rightButton, [this, goSoon] { Leave(goSoon); });
}

void SuggestWeaponResultWindowView::OpenSuggestWeaponResultWindow(const UserTownUnitModel& unit) {
    const auto character =
        Library<CoreManager::Character::CharacterManager>()->GetUserCharacter(unit.CharacterCd);
    if (!character) return;
    const auto equipment = Library<CoreManager::Equipment::EquipmentManager>()->GetRecipeEquipmentMainMaster(
        character->MainMaster->ProposalRecipeId);
    if (!equipment) return;
    m_icon.ShowFrom(AssetBundleNameConst::BundleName_Equipment,
                    Engine::Format(AssetBundleNameConst::AssetName_Equipment, equipment->EquipmentId),
                    /*addUnloadList=*/{}, IntoImage(m_facilityIcon));
    Open(equipment->EquipmentName, Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
                                       equipment->EquipmentSkillType, equipment->EquipmentSkill));
}

void NewSkillResultWindowView::OpenNewSkillResultWindow(const UserTownUnitModel& unit) {
    const auto character =
        Library<CoreManager::Character::CharacterManager>()->GetUserCharacter(unit.CharacterCd);
    if (character && character->SkillMainMaster)
        Open(character->SkillMainMaster->SkillName, character->SkillText());
}

} // namespace Gui::Town
