#include "features/friend/widgets/FriendSortController.h"

#include "features/friend/FriendSort.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/UITabButton.h"
#include "ui/windows/SortWindowController.h"

namespace Gui {

COMPONENT_TYPE(FriendSortController, Core::BaseBehaviour, FIELD("button", m_sortButton),
               FIELD("window", m_sortController));

using CoreManager::Friend::FriendSortTypeExtention;

void FriendSortController::Initiallize(Callback changeCallBack, Engine::Ref<Engine::SceneObject> baseWindow) {
    m_baseWindow = baseWindow;
    m_sortTypeModel.InitializeModel(FriendSortTypeExtention::GetDefaultIndex());
    m_sortController->InitiallizeCommonController(
        FriendSortTypeExtention::ToStringArray(),
        [this, changeCallBack = std::move(changeCallBack)](const SortTypeModel& chosen) {
            m_sortTypeModel = chosen;
            changeCallBack();
        },
        m_sortTypeModel.SortIndex);
    Listen(m_sortButton, Core::SeType::None, [this] {
        const bool isOpening = !m_sortController->Host().IsActive();
        Core::Sound::SoundManager::Instance()->PlaySe(isOpening ? Core::SeType::WindowOpen
                                                                : Core::SeType::WindowClose);
        ChangeOpenWindow(isOpening);
    });
    OpenParent();
}

void FriendSortController::OpenParent() {
    ChangeOpenWindow(/*isSort=*/false);
}

void FriendSortController::ChangeOpenWindow(bool isSort) {
    m_baseWindow->SetActive(!isSort);
    m_sortController->Host().SetActive(isSort);
    m_sortButton->Host().GetComponent<UITabButton>()->SetOnImage(isSort);
}

} // namespace Gui
