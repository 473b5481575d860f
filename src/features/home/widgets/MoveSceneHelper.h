#pragma once

#include "framework/SimpleSingleTone.h"
#include "scenes/LoadSceneHelper.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
class OpacityGroup;
} // namespace Engine

namespace Gui {

class ArenaTopPreview;
class ConfirmExchangePlaceWindowView;
class InputLock;
class MenuButton;
class QuestTopPreview;

// The menu bar, and the navigation between its screens. On the home screen it is always open. On other
// screens it opens on request, over a shade and with two more buttons: close and home.
class MoveSceneHelper : public Core::SimpleSingleTone<MoveSceneHelper> {
    COMPONENT(MoveSceneHelper)
public:
    // Opens the bar on the home screen, or refreshes it if it is already open there. The first call loads the
    // bar's pictures before that and runs the callback afterwards; later calls ignore the callback.
    void Initialize(Callback next = {});
    // Releases the pictures, drops the leave action, closes the popups and unlocks the buttons.
    void Uninitialize();

    void Open(bool activeMask);
    void Refresh(); // updates the buttons of the open bar
    void Close();
    void SetActiveCloseButton(bool isActive);
    void SetButttonLock(bool isLock);              // during the tutorial
    void SetLockHint(const std::string& whatToDo); // shown when a locked button is tapped
    Engine::Button& GachaButton() const;

    void OpenEventAreaSelect();       // the choice of current events
    void OpenArenaTop();              // the choice of battles other than quests
    void OpenArenaTopBackFromArena(); // the same, after a battle
    // Lets the player choose an exchange and leaves it in the DataManager. The callback opens the screen.
    void OpenExchangePlaces(Callback onSelected);

    // What a screen does when the player leaves it for the named scene. Set by each screen when it opens.
    using LeaveAction = std::function<void(const std::string& sceneName)>;
    void SetMoveSceneAction(LeaveAction onGotoScene) { m_OnGotoOtherScene = std::move(onGotoScene); }

    void MoveToScene(const std::string& sceneName);
    void MoveToSceneWithoutLoading(const std::string& sceneName); // no loading window
    // Shows the home screen again if it is still loaded, otherwise loads it.
    void MoveToHomeScene(const std::string& sceneName);

    static std::vector<std::string> GetUnloadSceneNames(); // all but the home screen
    static SceneLoadModel GetLoadSceneMode();              // additive while the home screen is loaded
    static void ActivateHome(bool isActive = true);        // shows or hides it, if it is loaded

private:
    void LoadImages(const Callback& next);
    void LoadImagesFrom(size_t index, const Callback& next);
    void UpdateButtonStatus();
    void UpdateBadge();
    void LoadDynamicImages();
    void ShowBattlePass(bool isShown);
    void UpdateButtonListener(bool isActive);
    void ShowPacks();

    void Leave(const std::string& sceneName);
    static Engine::Routine ReturnHome(Engine::Ref<MoveSceneHelper> self, InputLock);
    static void PlayBgm(const std::string& sceneName);

    Engine::Ref<Engine::SceneObject> m_canvas;
    Engine::Ref<Engine::OpacityGroup> m_offsetCanvasGroup;
    Engine::Ref<Engine::SceneObject> m_screenMask;
    Engine::Ref<MenuButton> m_presentButton, m_questButton, m_missionButton, m_arenaButton, m_charaButton,
        m_gachaButton, m_exchangeButton, m_blacksmithButton, m_expeditionButton, m_toHomeButton;
    Engine::Ref<MenuButton> m_expeditionLockImage; // replaces the button while there are no expeditions
    Engine::Ref<Engine::Button> m_closeButton, m_battlePassButton;
    Engine::Ref<Engine::Image> m_battlePassImage;
    Engine::Ref<QuestTopPreview> m_questTopPreview;
    Engine::Ref<ArenaTopPreview> m_arenaTopPreview;
    Engine::Ref<ConfirmExchangePlaceWindowView> m_exchangePlaces;

    LeaveAction m_OnGotoOtherScene;
    bool m_initialized = false;
    Engine::Tween m_openAnimation;
};

} // namespace Gui
