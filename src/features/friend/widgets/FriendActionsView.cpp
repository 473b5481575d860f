#include "features/friend/widgets/FriendActionsView.h"

#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/friend/screens/FriendConfirmView.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"

namespace Gui {

COMPONENT_TYPE(FriendActionsView, Core::BaseBehaviour, FIELD("greet", m_greetButton),
               FIELD("apply", m_applyButton), FIELD("cancel", m_cancelButton),
               FIELD("approve", m_approveButton), FIELD("reject", m_rejectButton),
               FIELD("remove", m_removeButton), FIELD("confirm", friendConfirmView));

void FriendActionsView::OnCreated() {
    using Answered = FriendConfirmView::Answered;
    using Action = std::function<void(const FriendConfirmView::UserCds& userCds, Answered refresh)>;
    const auto listenSilently = [this](Engine::Button& button, const Action& action) {
        const auto clicked = [this, action] {
            action({m_profile->UserCd}, [this](bool /*isDone*/) { SetFriendButtonDisplay(); });
        };
        Listen(button, Core::SeType::None, clicked); // the popup that follows has its own sound
    };
    listenSilently(*m_greetButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Greet(userCds, m_profile->UserName, refresh);
        if (Greeted) Greeted();
    });
    listenSilently(*m_applyButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Apply(userCds, m_profile->UserName, refresh);
    });
    listenSilently(*m_removeButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Remove(userCds, m_profile->UserName, refresh);
    });
    listenSilently(*m_cancelButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Cancel(userCds, refresh);
    });
    listenSilently(*m_approveButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Approve(userCds, refresh);
    });
    listenSilently(*m_rejectButton, [this](const auto& userCds, const Answered& refresh) {
        friendConfirmView->Reject(userCds, refresh);
    });
}

void FriendActionsView::Show(const Engine::Ptr<CoreManager::Friend::ProfileModel>& profile) {
    m_profile = profile;
    SetFriendButtonDisplay();
}

void FriendActionsView::SetFriendButtonDisplay() {
    using CoreManager::Friend::FriendManager;
    const auto friends = Core::Library<FriendManager>();
    const std::string& userCd = m_profile->UserCd;
    const bool isFriend = friends->IsFriendUser(userCd), isApplying = friends->IsApplyingUser(userCd),
               isUnapproved = friends->IsUnapproveUser(userCd);
    m_greetButton->Host().SetActive(isFriend);
    m_greetButton->SetInteractable(FriendManager::IsAvailableGreet(friends->GetLastGreetDate(userCd)));
    m_removeButton->Host().SetActive(isFriend);
    m_applyButton->Host().SetActive(!isFriend && !isApplying && !isUnapproved);
    m_cancelButton->Host().SetActive(isApplying);
    m_approveButton->Host().SetActive(isUnapproved);
    m_rejectButton->Host().SetActive(isUnapproved);
}

} // namespace Gui
