#include "features/present/screens/PresentListView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Toggle.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/widgets/CommonItemModel.h"
#include "features/present/PresentItemTypeExtension.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/present/screens/PresentContext.h"
#include "features/present/screens/PresentView.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/PresentMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/lists/EndlessList.h"
#include "ui/windows/SortWindowController.h"

namespace Gui::Present {

COMPONENT_TYPE(PresentListView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("tabs", m_tabButtons),
               FIELD("tabStrip", m_presentListTabController), FIELD("marks", m_infoMarks),
               FIELD("list", m_list), FIELD("empty", m_emptyItemAlertMessage),
               FIELD("receiveAll", m_receiveAllButton), FIELD("toggle", m_receiveAllPotionToggle),
               FIELD("waiting", m_waitingControls), FIELD("order", m_sortController),
               FIELD("notice", m_noticePanel), FIELD("noticeOpen", m_noticeButton),
               FIELD("noticeClose", m_noticeCloseButton));
COMPONENT_TYPE(PresentListItemHandler, ScrollItemHandler, FIELD("picture", m_icon),
               FIELD("character", m_characterIcon), FIELD("name", m_name), FIELD("reason", m_explain),
               FIELD("date", m_date), FIELD("receive", m_receiveBtn));

using Core::EasySaveUtils;
using Core::ItemType;
using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Present::PresentItemTypeExtension;
using CoreManager::Present::PresentManager;
using CoreManager::Present::PresentRules;
using CoreManager::Present::UserPresentModel;

namespace {

// Saved while "take all" includes the items that restore stamina or points.
constexpr auto WithPotionsKey = Core::EasySaveKeyConst::ES_PresentAllRecieveToggle;

const PresentManager& Box() {
    return *Core::Library<PresentManager>();
}

// Paid presents don't expire: their date is more than a year away, which is shown as no deadline.
std::string DescribeDeadline(const std::string& date) {
    using Core::ServerTimer;
    constexpr double Year = 366 * 24 * 3600.0;
    const auto deadline = Engine::DateTime::TryParse(date, ServerTimer::DefaultDateFormat);
    if (!deadline) return "";
    const bool isFar = (*deadline - ServerTimer::Instance()->GetServerTimeNow()).TotalSeconds() > Year;
    return Engine::Format(MessageConstants::RECEIVE_LIMIT_TIME,
                          isFar ? MessageConstants::NoReceiveLimit
                                : deadline->ToString(ServerTimer::DefaultDayAndTimeFormat));
}

// Runs the action behind the loading window.
void WhileLoading(Engine::Ref<PresentListView> owner, std::function<void()> act) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [owner, act = std::move(act)] {
            if (owner) act();
            LoadingViewManager::Instance()->CloseLoadingWindow();
        });
}

} // namespace

void PresentListView::InitPresentList() {
    InitButtonListener();
    RefreshPresentList();
}

void PresentListView::InitButtonListener() {
    m_sortController->Initiallize([this] { OnClickListOrderUpdate(); });
    for (size_t tab = 0; tab < m_tabButtons.size(); ++tab)
        Listen(m_tabButtons[tab], SeType::None, [this, tab] { ChooseTab(static_cast<PresentTabType>(tab)); });
    Listen(m_receiveAllButton, SeType::None, [this] { OnClickReceiveAllListButton(); });
    Listen(m_noticeButton, [this] { SlideNotice(/*isOpen=*/true); });
    Listen(m_noticeCloseButton, [this] { SlideNotice(/*isOpen=*/false); });
    // "On" leaves out the potions. Set without a listener, so that it makes no sound and saves nothing.
    m_receiveAllPotionToggle->Changed.RemoveAll();
    m_receiveAllPotionToggle->SetOn(!EasySaveUtils::LoadData(WithPotionsKey));
    m_receiveAllPotionToggle->Changed.Add(this,
                                          [this](bool isOn) { OnReceiveAllPotionToggleValueChanged(isOn); });
}

void PresentListView::GoToTop() {
    m_list->GoTo(0);
}

void PresentListView::RefreshPresentList() {
    SetupItemList();
    OpenItemList();
    UpdateReceivableInfoMark();
    UpdateSpecificButtonDisplay();
}

void PresentListView::SetupItemList() {
    m_isDescendingOrder = m_sortController->GetSortTypeModel().Descend;
    const Presents waiting = Box().GetReceiveableUserPresents(m_isDescendingOrder);
    // In the order of PresentTabType.
    constexpr std::array Groups{&PresentItemTypeExtension::IsPresentReceivableItemTypeBy,
                                &PresentItemTypeExtension::IsPresentReceivableUnitTypeBy,
                                &PresentItemTypeExtension::IsPresentReceivablePotionTypeBy};
    for (size_t tab = 0; tab < Groups.size(); ++tab) {
        m_presents[tab].clear();
        std::ranges::copy_if(waiting, std::back_inserter(m_presents[tab]),
                             [&](const auto& present) { return Groups[tab](present->ItemKind); });
    }
    m_presents.back() = Box().GetReceivedPresents(/*descending=*/false);
}

void PresentListView::OpenItemList() {
    m_emptyItemAlertMessage->SetActive(Shown().empty() && !IsReceivedPresentTabType());
    m_list->Show<PresentListItemHandler>(Shown().size(), [this](auto& cell, size_t row) {
        cell.SetPresentItem(Shown()[row], *m_view, IsReceivedPresentTabType());
    });
}

void PresentListView::UpdateReceivableInfoMark() {
    for (size_t tab = 0; tab < m_infoMarks.size(); ++tab)
        m_infoMarks[tab]->SetActive(!m_presents[tab].empty());
}

void PresentListView::UpdateSpecificButtonDisplay() {
    m_waitingControls->SetActive(!IsReceivedPresentTabType());
    m_receiveAllButton->Host().SetActive(!Shown().empty());
}

void PresentListView::ChooseTab(PresentTabType tab) {
    if (tab == m_presentTabType) return;
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
    WhileLoading(this, [this, tab] {
        m_presentListTabController->OnClickTabButton(m_tabButtons[static_cast<size_t>(tab)]->Host().Name());
        m_presentTabType = tab;
        GoToTop();
        OpenItemList();
        UpdateSpecificButtonDisplay();
    });
}

void PresentListView::OnClickListOrderUpdate() {
    if (m_sortController->GetSortTypeModel().Descend == m_isDescendingOrder) return;
    WhileLoading(this, [this] {
        GoToTop();
        RefreshPresentList();
    });
}

void PresentListView::OnClickReceiveAllListButton() {
    const Presents chosen = PresentRules::GetReceiveItems(Shown(), m_receiveAllPotionToggle->IsOn());
    if (chosen.empty()) return AlertPopupManager::Show(PresentRules::ExplainNothingTaken(Shown()));
    m_view->Receive(chosen);
}

void PresentListView::OnReceiveAllPotionToggleValueChanged(bool isOn) {
    SoundManager::Instance()->PlaySe(SeType::MenuSelect);
    if (isOn) // without potions
        EasySaveUtils::DeleteData(WithPotionsKey);
    else
        EasySaveUtils::SaveData("", WithPotionsKey);
}

void PresentListView::SlideNotice(bool isOpen) {
    constexpr float OpenX = 395, ClosedX = 1500; // outside even the widest window
    constexpr float SlideTime = 0.1f;
    (isOpen ? m_noticeButton : m_noticeCloseButton)->Host().SetActive(false);
    m_noticePanel->SetActive(true);
    Engine::Tweens::MoveLocalX(*m_noticePanel, isOpen ? OpenX : ClosedX, SlideTime)
        .OnComplete(this, [this, isOpen] {
            (isOpen ? m_noticeCloseButton : m_noticeButton)->Host().SetActive(true);
            m_noticePanel->SetActive(isOpen);
        });
}

void PresentListItemHandler::SetPresentItem(const UserPresent& present, PresentView& view, bool isReceived) {
    const CommonItemModel content(present->ItemKind, present->MasterId, present->Count);
    const auto showPicture = IntoImage(m_icon);
    m_characterIcon->ActiveCurrentObject(static_cast<bool>(content.CharacterMaster));
    if (content.CharacterMaster) {
        m_picture.Forget();
        showPicture(nullptr); // hides it
        m_characterIcon->SetCharacterInfo(content.CharacterMaster, PresentContext::AddUnloadList);
    } else {
        const auto [bundle, asset] = AssetBundleUtils::NamesOf(present->ItemKind, present->MasterId);
        m_picture.ShowFrom(bundle, asset, PresentContext::AddUnloadList, showPicture);
    }
    m_name->SetText(Engine::Format("{0} x{1}", content.Name(), present->Count));
    m_explain->SetText(PresentManager::ReasonOf(*present));
    m_date->SetText(DescribeDeadline(present->ReceivableDate));
    m_receiveBtn->Host().SetActive(!isReceived);
    const auto receive = [&view, present, name = m_name->Text()] { // the view closes together with its rows
        if (const char* refusal = PresentRules::FindExceededPoints(*present))
            return AlertPopupManager::Show(refusal);
        view.Receive({present}, name);
    };
    Listen(m_receiveBtn, SeType::None, receive);
}

} // namespace Gui::Present
