#include "features/home/widgets/ContentSelector.h"

#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

COMPONENT_TYPE(ContentSelector, Core::BaseBehaviour, FIELD("window", m_window), FIELD("back", m_tapBG));

void ContentSelector::OnCreated() {
    Listen(m_tapBG, Core::SeType::Cancel, [this] { CloseWindow(); });
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { UpdateCountDown(); });
}

void ContentSelector::Show(bool isPopup) {
    m_movement.Kill();
    Host().SetActive(true);
    UpdateCountDown();
    if (isPopup) {
        m_movement = OpenPopupWindow(*m_window);
    } else {
        m_window->SetLocalScale(1);
    }
}

void ContentSelector::CloseWindow() {
    m_movement.Kill();
    m_movement = ClosePopupWindow(*m_window, [this] { Hide(); });
}

void ContentSelector::Hide() {
    Host().SetActive(false);
}

void ContentSelector::MoveTo(const std::string& sceneName, Callback leaving) {
    if (!LoadSceneHelper::Instance()->Exists(sceneName)) return LoadSceneHelper::ShowUnavailable();
    // Input stays locked until the callback has run.
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading,
        IfAlive([this, sceneName, leaving = std::move(leaving), input = InputLock::Take()] {
            if (leaving) leaving();
            Hide();
            MoveSceneHelper::Instance()->MoveToSceneWithoutLoading(sceneName);
        }));
}

} // namespace Gui
