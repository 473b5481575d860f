#include "features/friend/screens/FriendInfoView.h"

#include "engine/widgets/Button.h"
#include "features/friend/screens/FriendConfirmView.h"
#include "features/friend/screens/FriendContext.h"
#include "features/friend/screens/FriendTopView.h"
#include "features/friend/screens/FriendView.h"
#include "features/friend/widgets/FriendCardView.h"
#include "framework/sound/SeType.h"

namespace Gui {

COMPONENT_TYPE(FriendInfoView, Core::BaseBehaviour, FIELD("view", m_view), FIELD("list", m_list),
               FIELD("data", m_dataPanel), FIELD("card", m_card), FIELD("town", m_townButton),
               FIELD("greet", m_greetButton), FIELD("remove", m_removeButton),
               FIELD("reject", m_rejectButton), FIELD("approve", m_approveButton),
               FIELD("cancel", m_cancelButton), FIELD("practise", m_mockPlayerBattleButton));

using CoreManager::Friend::FriendManager;
using CoreManager::Friend::FriendStatus;

void FriendInfoView::OnCreated() {
    const auto listenSilently = [this](Engine::Button& button, Callback clicked) {
        Listen(button, Core::SeType::None, std::move(clicked)); // the popup that follows has its own sound
    };
    const auto refresh = [this](bool isDone) { m_list->UpdateFriendList(isDone); };
    Listen(m_townButton, [this] { m_view->ToTown(*m_friendModel); });
    Listen(m_mockPlayerBattleButton, [this] { m_view->OpenDeckFormation(m_friendModel->UserCd); });
    listenSilently(*m_greetButton,
                   [=, this] { m_view->Greet({m_friendModel->UserCd}, m_friendModel->UserName, refresh); });
    listenSilently(*m_removeButton, [=, this] {
        m_view->Confirm().Remove({m_friendModel->UserCd}, m_friendModel->UserName, refresh);
    });
    listenSilently(*m_rejectButton,
                   [=, this] { m_view->Confirm().Reject({m_friendModel->UserCd}, refresh); });
    listenSilently(*m_approveButton,
                   [=, this] { m_view->Confirm().Approve({m_friendModel->UserCd}, refresh); });
    listenSilently(*m_cancelButton,
                   [=, this] { m_view->Confirm().Cancel({m_friendModel->UserCd}, refresh); });
}

void FriendInfoView::SetFriendInfo(const Engine::Ptr<FriendModel>& friendModel) {
    m_friendModel = friendModel;
    m_dataPanel->SetActive(static_cast<bool>(friendModel));
    if (!friendModel) return;
    m_card->SetData(*friendModel, FriendContext::AddUnloadList);
    ShowButtons();
}

void FriendInfoView::ShowButtons() {
    const FriendStatus status = m_friendModel->Status;
    const bool isFriend = status == FriendStatus::APPROVED;
    m_townButton->Host().SetActive(status != FriendStatus::NON_FRIEND);
    m_cancelButton->Host().SetActive(status == FriendStatus::APPLYING);
    m_approveButton->Host().SetActive(status == FriendStatus::UNAPPROVED);
    m_rejectButton->Host().SetActive(status == FriendStatus::UNAPPROVED);
    m_removeButton->Host().SetActive(isFriend);
    m_mockPlayerBattleButton->Host().SetActive(isFriend);
    m_greetButton->SetInteractable(isFriend && FriendManager::IsAvailableGreet(m_friendModel->LastGreetDate));
}

} // namespace Gui
