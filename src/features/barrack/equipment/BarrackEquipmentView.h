#pragma once

#include "features/equipment/EquipmentManager.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
class EquipFilterSortController;
class EquipmentScrollList;
class PvpQualityInfoView;
class StandingCharacter;
} // namespace Gui

namespace Gui::Barrack {

class BarrackEquipItemHandler;
class BarrackEquipmentArtsView;
class BarrackEquipmentInfoView;

// The equipment that one character wears, beside all that it could wear. Pieces are only tried on until the
// player saves; then the whole list is sent to the server. The exception is taking a piece off another
// character: that is sent at once.
//
// The first tap on a piece shows it. The second puts it on if it is in the list, and takes it off if it is in
// a slot. Pieces that another character wears are only shown.
class BarrackEquipmentView : public SlidingPage {
    COMPONENT(BarrackEquipmentView)
public:
    using UserCharacter = CoreManager::Equipment::EquipmentManager::UserCharacter;
    using UserEquipments = CoreManager::Equipment::EquipmentManager::UserEquipments;
    using UserEquipment = UserEquipments::value_type;

    // From here the player can switch to the equipment of other characters. With `isStepByStep`, leaving goes
    // back through them one by one; without it, the page closes at once.
    using Returned = std::function<void(const UserCharacter& last)>;
    void OpenEquipmentView(const UserCharacter& character, Returned returned, bool isStepByStep);
    void CloseEquipementView(); // asks whether to save first

    // For the rows of both lists.
    const UserCharacter& Character() const { return m_selectedUserCharacter; }
    bool IsEquipSelected(const UserEquipment& equipment) const;
    void OnClickEquipmentIcon(const UserEquipment& equipment); // in either list

private:
    void Show(const UserCharacter& character);
    void LoadFilterSortTemplate();
    void SetHeader();

    // The character.
    void CopyUserEquipment();
    void SetCharacterParameter();
    void ShowTotal();
    void SetEquipItems();
    void SelectEquipedItem(const UserEquipment& equipment);

    // The list of equipment it could wear.
    void RefreshActiveList();
    void RefreshEquipments();
    void ResetEquipInfo();
    void ShowSelection();
    void PreviewEquipmentInfo();
    void JustPreviewEquipmentInfo(const UserEquipment& equipment);
    void FillInfo(const UserEquipment& equipment, std::function<void(const UserCharacter&)> onClickWearer);
    void ShowInfo(const UserEquipment& equipment);
    UserCharacter WearerOf(const UserEquipment& equipment) const;
    void ActiveArtsList(bool isActive);

    // Changes.
    void EquipSelectItem(const UserEquipment& equipment);
    void UnequipItem(const UserEquipment& equipment);
    void UnequipCharacterEquipment(const UserEquipment& equipment);
    void ChangeProtect();
    bool IsEquipChanged() const;
    CoreManager::Equipment::EquipmentManager::Codes EquipObjectCodes() const;

    // `next` runs when the player has closed the message that the equipment is saved. If the server refuses,
    // it doesn't run and everything stays as it is.
    void OnClickEquipFinish(Callback next);
    void AskToSave(Callback next); // asks only if anything has changed
    void SwitchToWearer(const UserCharacter& wearer);
    void Leave();

    Engine::Ref<Engine::SceneObject> m_filterBaseWindow;
    Engine::Ref<CommonCharacterIconHandler> m_commonCharacterIconHandler;
    Engine::Ref<Engine::Label> m_characterName, m_total;
    Engine::Ref<StandingCharacter> m_figure;
    std::vector<Engine::Ref<BarrackEquipItemHandler>> m_equipItemHandlers;
    Engine::Ref<EquipmentScrollList> m_equipmentList;
    Engine::Ref<Engine::SceneObject> m_emptyMessage, m_noSelectedMessage;
    Engine::Ref<BarrackEquipmentInfoView> m_barrackEquipmentInfoView;
    Engine::Ref<Engine::Button> m_equipFinishButton, m_ArtsListOpenButton, m_ArtsListCloseButton;
    Engine::Ref<BarrackEquipmentArtsView> m_BarrackEquipmentArtsView;
    Engine::Ref<PvpQualityInfoView> m_QualityInfoView;
    Engine::Ref<EquipFilterSortController> m_equipFilterSortController;
    bool m_isFilterSortReady = false; // set up once, so that its settings last while the scene is open

    UserCharacter m_selectedUserCharacter;
    Returned m_returned;
    bool m_isStepByStep = false;
    std::vector<UserCharacter> m_preSelectedChars; // visited before the current one
    UserEquipments m_equipItems;                   // tried on, in the order of the slots
    CoreManager::Equipment::EquipmentManager::Codes m_beforeEquipObjectCodes; // as last saved
    int32_t m_canEquipAmount = 1;                                             // unlocked slots
    UserEquipment m_selectedEquipment;                                        // tapped once in the list
    UserEquipment m_selectedEquipedItem;                                      // tapped once on a slot
    bool m_isArtsListOpen = false;
};

} // namespace Gui::Barrack
