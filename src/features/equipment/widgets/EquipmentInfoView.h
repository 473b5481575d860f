#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

#include <functional>
#include <string>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Engine {
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {

class CommonCharacterIconHandler;
class EquipmentProficiencyView;

// Shows a piece of equipment in detail, and who wears it (the part equipment/Info). The panel only reports
// taps on its buttons; the screen decides what they do.
class EquipmentInfoView : public Core::BaseBehaviour {
    COMPONENT(EquipmentInfoView)
public:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserProficiency = Engine::Ptr<CoreManager::Character::UserProficiencyModel>;
    using UnloadListAction = std::function<void(const std::string& assetName)>;

    // The wearer may be null. The proficiency is the wearer's, or null if there is none yet; the first
    // overload keeps the one set before.
    virtual void SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                                  const UserCharacter& equipUserCharacterModel = {},
                                  const UnloadListAction& addUnloadList = {});
    void SetEquipmentInfo(const UserEquipment& userEquipmentModel,
                          const UserCharacter& equipUserCharacterModel, const UserProficiency& proficiency,
                          const UnloadListAction& addUnloadList);

    void SetOnClickEvent(std::function<void(const UserCharacter& wearer)> onClickDetail);
    void SetOnClickEvent(std::function<void(const UserEquipment& equipment)> onClickLevelup);
    void SetOnClickEvent(std::function<void(const std::string& objectCd)> onClickLock);
    void SetActiveEquipmentBuildupButton(bool isActive);
    void SetLockStatus();                  // call after protection was switched on or off
    void ShowTotalOfWearer(int32_t total); // e.g. to preview a change of equipment

    const UserEquipment& ShownEquipment() const { return m_userEquipmentModel; }

private:
    void SetCharacterInfo(const UnloadListAction& addUnloadList);
    void SetProficiencyInfo();

    Engine::Ref<Engine::OpacityGroup> m_dataPanelCG;
    Engine::Ref<Engine::Label> m_equipmentNameAndAwakingCount, m_attack, m_defense, m_spEffect, m_quality;
    Engine::Ref<Engine::Image> m_battleUnitType;
    Engine::Ref<Engine::Button> m_equipmentLockButton, m_equipmentBuildupButton;
    Engine::Ref<Engine::SceneObject> m_equipmentLockIcon, m_equipmentUnlockIcon;

    // The wearer
    Engine::Ref<CommonCharacterIconHandler> m_characterInfo;
    Engine::Ref<Engine::Label> m_characterLevel, m_characterTotalStatus, m_characterPositionName,
        m_characterName;
    Engine::Ref<Engine::SceneObject> m_charaInfoTF, m_noEquipMessage;
    Engine::Ref<Engine::Button> m_charaDetailButton;
    Engine::Ref<EquipmentProficiencyView> m_equippedProficiencyView;

    UserEquipment m_userEquipmentModel;
    UserCharacter m_equipUserCharacterModel;
    UserProficiency m_proficiancyModel;
};

} // namespace Gui
