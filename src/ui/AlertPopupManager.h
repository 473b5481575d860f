#pragma once

#include "framework/SimpleSingleTone.h"

#include <functional>
#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

// Which buttons the message box has.
enum class PopupType : int32_t {
    OneButton,     // yes
    OneButtonBack, // one that looks like no, with the label and the callback of yes
    TwoButton,     // yes and no
    ThreeButton,   // yes, no and another
    CloseButton,   // a cross that runs the callback of no
};

// What belongs to a sentence or a question, where it isn't the usual.
struct Telling {
    std::string Title = {};
    std::string Button = {}; // 戻る
    std::function<void()> Then = {};
    bool ByButtonOnly = false; // a touch beside the window does nothing
    bool GoesOn = false;       // looks and sounds like yes even where 戻る stands on it
};
struct Question {
    std::string Title = {};
    std::string Yes = {}; // はい
    std::function<void()> Then = {};
    std::string No = {}; // いいえ
    std::function<void()> Otherwise = {};
    bool ByButtonOnly = false;
    std::function<void(std::function<void()> showAgain)> PaymentDetails = {}; // a button more that opens them
};

// The one message box of the game.
//
//     AlertPopupManager::Tell(text);
//     AlertPopupManager::Tell(text, {.Button = MessageConstants::Button_Confirm, .Then = ...});
//     AlertPopupManager::Ask(text, {.Then = WhileHere([this] { Sell(); })});
//
// OpenAlertPopup is for what these can't say.
//
// The button that closes it runs its callback, which may open the next one at once. A second request takes
// the place of the first, whose callbacks never run. It answers when it has popped up, and at once while the
// game's time stands still.
class AlertPopupManager : public Core::SimpleSingleTone<AlertPopupManager> {
    COMPONENT(AlertPopupManager)
public:
    // Takes what shows the box again, which is hidden meanwhile.
    using TransactionCallback = std::function<void(Callback showAgain)>;

    // cancelable: a touch beside the window counts as no, or as yes where there is no other button.
    void OpenAlertPopup(PopupType popupType, const std::string& message, const std::string& title = {},
                        const std::string& yesLabel = {}, Callback yesCallback = {},
                        const std::string& noLabel = {}, Callback noCallback = {},
                        const std::string& thirdButtonLabel = {}, Callback thirdButtonCallback = {},
                        bool cancelable = true, TransactionCallback transactionButtonCallback = {});
    static void Tell(const std::string& message, Telling how = {});
    static void Ask(const std::string& message, Question how);
    // For a question that somebody waits to have answered: whatever takes its place gives it back. Takes what
    // opens it.
    void Insist(Callback open);
    void ClosePopup(); // at once, without a callback, and for good
    bool IsActivedAlertPopup() const { return m_isOpen; }

private:
    void SetTitle(const std::string& title);
    void ShowButtons();
    void OpenPopupFinished();
    void RemoveButtonListeners();
    void StopAnimation();
    void Hide();

    void OnClickYes();
    void OnClickNo();
    void OnClickThirdButton();
    void OnClickTransactionButton();
    void Answer(Callback& callback);

    Engine::Ref<Engine::SceneObject> m_popupCanvas;
    Engine::Ref<Engine::SceneObject> m_popupWindow;
    Engine::Ref<Engine::SceneObject> m_titleFrame;
    Engine::Ref<Engine::Label> m_title, m_message;
    Engine::Ref<Engine::Button> m_yes, m_no, m_thirdButton;
    Engine::Ref<Engine::Label> m_yesLabel, m_noLabel, m_thirdButtonLabel;
    Engine::Ref<Engine::Button> m_maskTapEvent, m_closeButton, m_transactionButton;

    Callback m_yesCallback, m_noCallback, m_thirdCallback;
    TransactionCallback m_transactionCallback;
    PopupType m_popupType = PopupType::OneButton;
    Callback m_insistent;
    bool m_isInsistentShown = false;
    bool m_isOpen = false; // also while payment details hide it
    Engine::Tween m_openAnimation;
};

} // namespace Gui
