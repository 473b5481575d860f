#include "features/equipment/smith/levelup/BlacksmithWearerView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/CharacterMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/widgets/EquipmentProficiencyView.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(BlacksmithWearerView, Core::BaseBehaviour, FIELD("level", m_characterLevel),
               FIELD("name", m_characterName), FIELD("nickname", m_characterPosition),
               FIELD("total", m_characterTotal), FIELD("proficiency", m_characterProficiency),
               FIELD("icon", m_characterIcon), FIELD("takeOff", m_unequipButton));

using Engine::Format;

void BlacksmithWearerView::SetCharacterInfo(const WornEquipment::UserEquipment& worn,
                                            const WornEquipment::UserCharacter& wearer, Callback takenOff) {
    Host().SetActive(true);
    const auto& master = *wearer->MainMaster;
    m_characterIcon->SetCharacterInfo(wearer->MainMaster, BlacksmithContext::AddUnloadList);
    m_characterLevel->SetText(Format(MessageConstants::Level_Label, wearer->Level));
    m_characterTotal->SetText(Format("総合：{0}", wearer->Total()));
    m_characterPosition->Host().SetActive(!master.Nickname.empty());
    m_characterPosition->SetText(master.Nickname);
    m_characterName->SetText(master.CharacterName);
    SetProficiency(worn, *wearer);
    Listen(m_unequipButton, [this, worn, takenOff = std::move(takenOff)] {
        AlertPopupManager::Ask(
            MessageConstants::UnequipOtherCharacterConfirmMessage,
            {.Then = [worn, takenOff = IfAlive(takenOff)] { WornEquipment::TakeOff(worn, takenOff); }});
    });
}

void BlacksmithWearerView::SetProficiency(const WornEquipment::UserEquipment& worn,
                                          const CoreManager::Character::UserCharacterModel& wearer) {
    if (const auto proficiency = WornEquipment::ProficiencyOfWearer(worn))
        return m_characterProficiency->SetProficiencyInfo(*proficiency);
    m_characterProficiency->SetNoProficiency(wearer, *worn->MainMaster);
}

} // namespace Gui::Blacksmith
