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

// What one character wears, beside all that it could. The player tries things on here; the server hears of it
// when they are saved, as the whole list. Only what another character wears is taken off that one at once.
//
// A tap on a piece shows it, a second one puts it on or takes it off.
class BarrackEquipmentView : public SlidingPage {
    COMPONENT(BarrackEquipmentView)
public:
    using UserCharacter = CoreManager::Equipment::EquipmentManager::UserCharacter;
    using UserEquipments = CoreManager::Equipment::EquipmentManager::UserEquipments;
    using UserEquipment = UserEquipments::value_type;

    // Who looks at a wearer's equipment and leaves comes back here first if it is step by step.
    using Returned = std::function<void(const UserCharacter& last)>;
    void OpenEquipmentView(const UserCharacter& character, Returned returned, bool isStepByStep);
    void CloseEquipementView(); // asks whether to save first

    // For the rows and the places.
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

    // What it could wear.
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

    // Each save has one continuation, which runs when the player has read that it is done. A refused one has
    // none: all stays as it is.
    void OnClickEquipFinish(Callback next);
    void SaveThen(Callback next); // asks, where something has changed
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
    bool m_isFilterSortReady = false; // its choices stay while the scene is open

    UserCharacter m_selectedUserCharacter;
    Returned m_returned;
    bool m_isStepByStep = false;
    std::vector<UserCharacter> m_preSelectedChars; // whom the player left to look at a wearer
    UserEquipments m_equipItems;                   // tried on, in the order of the places
    CoreManager::Equipment::EquipmentManager::Codes m_beforeEquipObjectCodes; // as the server knows it
    int32_t m_canEquipAmount = 1;                                             // open places
    UserEquipments m_equipements;                                             // the list
    UserEquipment m_selectedEquipment; // tapped once in the list, and on a place
    UserEquipment m_selectedEquipedItem;
    bool m_isArtsListOpen = false;
};

} // namespace Gui::Barrack
