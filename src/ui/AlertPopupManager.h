#pragma once

#include "framework/SimpleSingleTone.h"

#include <functional>
#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {

// The buttons of the message box.
enum class PopupType : int32_t {
    OneButton,     // the yes button
    OneButtonBack, // the no button, but with the label and callback of yes
    TwoButton,     // yes and no
    ThreeButton,   // yes, no and a third one
    CloseButton,   // a cross; runs the callback of no
};

// Options for Show and Ask. The comments name the default labels.
struct MessageOptions {
    std::string Title = {};
    std::string Button = {}; // 戻る
    std::function<void()> Then = {};
    bool ByButtonOnly = false; // taps outside the window do nothing
    bool LooksLikeYes = false; // looks and sounds like yes even if labelled 戻る
};
struct QuestionOptions {
    std::string Title = {};
    std::string Yes = {}; // はい
    std::function<void()> Then = {};
    std::string No = {}; // いいえ
    std::function<void()> Otherwise = {};
    bool ByButtonOnly = false;
    std::function<void(std::function<void()> showAgain)> PaymentDetails = {}; // opened by an extra button
};

// The game's message box. There is only one.
//
//     AlertPopupManager::Show(text);
//     AlertPopupManager::Show(text, {.Button = MessageConstants::Button_Confirm, .Then = ...});
//     AlertPopupManager::Ask(text, {.Then = IfAlive([this] { Sell(); })});
//
// Use OpenAlertPopup for anything that these can't do.
//
// A button closes the box and then runs its callback, which may open the next one. Opening the box again
// replaces its contents, and the earlier callbacks never run. The buttons only work once the box has fully
// popped up. While game time is paused, it appears without an animation.
class AlertPopupManager : public Core::SimpleSingleTone<AlertPopupManager> {
    COMPONENT(AlertPopupManager)
public:
    // Opens the payment details. The box stays hidden until `showAgain` is called.
    using TransactionCallback = std::function<void(Callback showAgain)>;

    // cancelable: a tap outside the window counts as no, or as yes if that is the only button. With
    // CloseButton, it does nothing.
    void OpenAlertPopup(PopupType popupType, const std::string& message, const std::string& title = {},
                        const std::string& yesLabel = {}, Callback yesCallback = {},
                        const std::string& noLabel = {}, Callback noCallback = {},
                        const std::string& thirdButtonLabel = {}, Callback thirdButtonCallback = {},
                        bool cancelable = true, TransactionCallback transactionButtonCallback = {});
    static void Show(const std::string& message, MessageOptions how = {});
    static void Ask(const std::string& message, QuestionOptions how);
    // For a question that needs an answer: if another message replaces it, it opens again afterwards. `open`
    // must open the question.
    void AskUntilAnswered(Callback open);
    void ClosePopup(); // at once, without callbacks, and also ends AskUntilAnswered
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
    Callback m_persistentQuestion;
    bool m_isPersistentQuestionShown = false;
    bool m_isOpen = false; // also true while payment details hide it
    Engine::Tween m_openAnimation;
};

} // namespace Gui
