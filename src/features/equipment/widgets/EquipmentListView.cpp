#include "features/equipment/widgets/EquipmentListView.h"

#include "engine/stage/SceneObject.h"
#include "features/equipment/EquipSortType.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/widgets/EquipFilterSortController.h"
#include "features/equipment/widgets/EquipmentScrollList.h"
#include "features/equipment/widgets/WornEquipment.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(EquipmentListView, SlidingPage, FIELD("base", m_filterBaseWindow), FIELD("list", scrollList),
               FIELD("empty", m_emptyItemMessage), FIELD("info", m_equipmentInfoView),
               FIELD("infoPanel", m_equipmentInfoPanel), FIELD("hint", m_equipmentNotSelectedMessage),
               OPTIONAL_FIELD("characters", characterListButton),
               FIELD("filterSort", m_equipFilterSortController));

void EquipmentListView::OnStart() {
    if (characterListButton) Listen(characterListButton, [this] { OnClickCharacterListButton(); });
}

void EquipmentListView::Open(int32_t maxCount, const UserEquipment& selected) {
    m_equipmentMaxCount = maxCount;
    if (selected) m_selectedEquipmentData = selected;
    // The piece may have been put on or taken off on another screen.
    if (m_selectedEquipmentData)
        m_selectedEquipmentData = Core::Library<CoreManager::Equipment::EquipmentManager>()->GetUserEquipment(
            m_selectedEquipmentData->ObjectCd);
    SetActive(true);
    SelectEquipmentInfo(m_selectedEquipmentData);
    PreviewEquipmentInfo();
    LoadFilterSortTemplate();
    // The type of the parameter selects the button: the wearer's details, enhancing, or the lock.
    m_equipmentInfoView->SetOnClickEvent(
        [this](const UserCharacter& wearer) { OnClickCharacterDetail(wearer); });
    m_equipmentInfoView->SetOnClickEvent(
        [this](const UserEquipment& equipment) { OnClickLevelup(equipment); });
    m_equipmentInfoView->SetOnClickEvent([this](const std::string&) { OnClickEquipmentLock(); });
    SetEquipmentList();
    SlideIn();
}

void EquipmentListView::Close(Callback onCloseFinished) {
    SlideOut([this, closed = std::move(onCloseFinished)] {
        m_selectedEquipmentData = nullptr;
        if (closed) closed();
    });
}

void EquipmentListView::SetActive(bool isActive) {
    Host().SetActive(isActive);
}

void EquipmentListView::LoadFilterSortTemplate() {
    using Titles = CoreManager::Equipment::EquipSortTypeExtention;
    if (m_isFilterSortReady) return m_equipFilterSortController->OpenParent();
    m_isFilterSortReady = true;
    m_equipFilterSortController->Initiallize(
        [this] { SetEquipmentList(); }, Titles::ToStringArray(/*isProficiencySort=*/false),
        Titles::GetDefaultIndex(), m_filterBaseWindow, FilterType::Equip);
}

void EquipmentListView::SetEquipmentList() {
    scrollList->SetSelectAction(
        [this](const UserEquipment& equipment) {
            m_equipFilterSortController->OpenParent(); // closes an open filter or sort window
            SelectEquipmentInfo(equipment);
            PreviewEquipmentInfo();
        },
        [this](const UserEquipment& equipment) { return IsSelectedEquipment(equipment); });
    m_userEqiupments =
        Core::Library<CoreManager::Equipment::EquipmentManager>()->GetFilteredSortedEquipmentList(
            m_equipFilterSortController->GetFilterTypeModel(),
            m_equipFilterSortController->GetSortTypeModel());
    m_emptyItemMessage->SetActive(m_userEqiupments.empty());
    if (!m_userEqiupments.empty()) {
        // A reply may have replaced the selected piece's record. A piece that isn't listed any more is
        // deselected.
        const auto chosen = std::ranges::find_if(m_userEqiupments, [this](const UserEquipment& equipment) {
            return IsSelectedEquipment(equipment);
        });
        m_selectedEquipmentData = chosen == m_userEqiupments.end() ? nullptr : *chosen;
    }
    scrollList->GoToTop();
    scrollList->SetList(m_userEqiupments, m_equipmentMaxCount);
    if (m_userEqiupments.empty()) return; // the panel still shows the last selection
    SelectEquipmentInfo(m_selectedEquipmentData);
    PreviewEquipmentInfo();
}

void EquipmentListView::SelectEquipmentInfo(const UserEquipment& equipment) {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    m_equipmentInfoPanel->SetActive(static_cast<bool>(equipment));
    m_equipmentNotSelectedMessage->SetActive(!equipment);
    if (characterListButton) characterListButton->Host().SetActive(static_cast<bool>(equipment));
    if (!equipment) return;
    m_selectedEquipmentData = equipment;
    scrollList->ShowSelectStatus();
}

void EquipmentListView::PreviewEquipmentInfo() {
    if (!m_selectedEquipmentData) return;
    m_equipmentInfoView->SetEquipmentInfo(m_selectedEquipmentData,
                                          WornEquipment::WearerOf(m_selectedEquipmentData),
                                          WornEquipment::ProficiencyOfWearer(m_selectedEquipmentData),
                                          /*addUnloadList=*/{});
}

void EquipmentListView::OnClickEquipmentLock() {
    WornEquipment::ChangeProtect(m_selectedEquipmentData,
                                 IfAlive([this] { m_equipmentInfoView->SetLockStatus(); }));
}

bool EquipmentListView::IsSelectedEquipment(const UserEquipment& equipment) const {
    return m_selectedEquipmentData && m_selectedEquipmentData->ObjectCd == equipment->ObjectCd;
}

} // namespace Gui
