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

// The menu bar, and the way from one of its screens to the next. Over the home screen it always stands open.
// Over any other it opens when asked, with a shade behind it and two more buttons: close, and back home.
class MoveSceneHelper : public Core::SimpleSingleTone<MoveSceneHelper> {
    COMPONENT(MoveSceneHelper)
public:
    // Over the home screen. The first time it fetches its pictures, opens with them and goes on; later it
    // opens at once, and nobody is called. Where it stands open already it stays so.
    void Initialize(Callback next = {});
    // Lets go of the pictures and of who wanted to hear when the player leaves, and opens what was locked.
    void Uninitialize();

    void Open(bool activeMask);
    void Refresh(); // what it leads to may have changed while it stands open
    void Close();
    void SetActiveCloseButton(bool isActive);
    void SetButttonLock(bool isLock);              // for steps of the tutorial
    void SetLockHint(const std::string& whatToDo); // that a locked button tells
    Engine::Button& GachaButton() const;

    void OpenEventAreaSelect();       // the events that run
    void OpenArenaTop();              // the choice of battles beside the quests
    void OpenArenaTopBackFromArena(); // as it was left
    // Asks where to exchange. The choice waits on the blackboard; the way there is up to the callback.
    void OpenExchangePlaces(Callback onSelected);

    // What a screen does when the player leaves it for the named scene. Each says so when it opens.
    using LeaveAction = std::function<void(const std::string& sceneName)>;
    void SetMoveSceneAction(LeaveAction onGotoScene) { m_OnGotoOtherScene = std::move(onGotoScene); }

    void MoveToScene(const std::string& sceneName);
    void MoveToSceneWithoutLoading(const std::string& sceneName); // the loading window, that is
    // The home screen waits hidden where it is still there, and is loaded where it is not.
    void MoveToHomeScene(const std::string& sceneName);

    static std::vector<std::string> GetUnloadSceneNames(); // the screens that a move leaves behind
    static SceneLoadModel GetLoadSceneMode();              // beside the home screen while that is there
    static void ActivateHome(bool isActive = true);        // where it waits hidden, it comes back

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
    Engine::Ref<MenuButton> m_expeditionLockImage; // in its button's place while there is nowhere to go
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
