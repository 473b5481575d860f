#include "ui/AlertPopupManager.h"

#include "engine/draw/Label.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/CommonMessages.h"

namespace Gui {

COMPONENT_TYPE(AlertPopupManager, Core::BaseBehaviour, FIELD("canvas", m_popupCanvas),
               FIELD("window", m_popupWindow), FIELD("titleFrame", m_titleFrame), FIELD("title", m_title),
               FIELD("message", m_message), FIELD("yes", m_yes), FIELD("yesLabel", m_yesLabel),
               FIELD("no", m_no), FIELD("noLabel", m_noLabel), FIELD("third", m_thirdButton),
               FIELD("thirdLabel", m_thirdButtonLabel), FIELD("mask", m_maskTapEvent),
               FIELD("close", m_closeButton), FIELD("transaction", m_transactionButton));

using Core::SeType;

namespace {

void PlaySe(SeType sound) {
    Core::Sound::SoundManager::Instance()->PlaySe(sound);
}

// Texts highlight words in bright colours that suit dark backgrounds. Replaces them with darker ones, which
// are readable on the cream message box.
std::string DarkenHighlights(std::string message) {
    constexpr std::pair<std::string_view, std::string_view> Darker[] = {{"=yellow>", "=#d8572f>"},
                                                                        {"=#FFFF00>", "=#d8572f>"},
                                                                        {"=#FFD400>", "=#d8572f>"},
                                                                        {"=#00FF00>", "=#2f8f4e>"},
                                                                        {"=#10E2FF>", "=#1f7fae>"}};
    for (const auto& [bright, dark] : Darker)
        for (size_t at = message.find(bright); at != std::string::npos; at = message.find(bright, at))
            message.replace(at, bright.size(), dark);
    return message;
}

} // namespace

void AlertPopupManager::OpenAlertPopup(PopupType popupType, const std::string& message,
                                       const std::string& title, const std::string& yesLabel,
                                       Callback yesCallback, const std::string& noLabel, Callback noCallback,
                                       const std::string& thirdButtonLabel, Callback thirdButtonCallback,
                                       bool cancelable, TransactionCallback transactionButtonCallback) {
    Hide(); // an open question may lie higher or lower (QuestionPlace)
    m_isPersistentQuestionShown = false;

    const bool isNoUsedAsYes = popupType == PopupType::OneButtonBack;
    m_popupType = popupType;
    SetTitle(title);
    m_message->SetText(DarkenHighlights(message));
    m_yesLabel->SetText(yesLabel);
    m_noLabel->SetText(isNoUsedAsYes ? yesLabel : noLabel);
    m_thirdButtonLabel->SetText(thirdButtonLabel);
    m_noCallback = isNoUsedAsYes ? yesCallback : std::move(noCallback);
    m_yesCallback = std::move(yesCallback);
    m_thirdCallback = std::move(thirdButtonCallback);
    m_transactionCallback = std::move(transactionButtonCallback);
    m_maskTapEvent->SetInteractable(cancelable);
    ShowButtons();
    m_isOpen = true;
    m_popupCanvas->SetActive(true);

    const bool isGamePaused = Engine::Clock::TimeScale() <= 0;
    if (isGamePaused) { // an animation would stand still, so only its sound is played
        PlaySe(SeType::WindowOpen);
        OpenPopupFinished();
    } else {
        m_openAnimation = OpenPopupWindow(*m_popupWindow, [this] { OpenPopupFinished(); });
    }
    PlaySe(SeType::Popup);
}

void AlertPopupManager::Show(const std::string& message, MessageOptions how) {
    if (how.Button.empty()) how.Button = MessageConstants::Button_Back;
    const bool isWayBack = !how.LooksLikeYes && (how.Button == MessageConstants::Button_Back ||
                                                 how.Button == MessageConstants::Button_Close);
    Instance()->OpenAlertPopup(isWayBack ? PopupType::OneButtonBack : PopupType::OneButton, message,
                               how.Title, how.Button, std::move(how.Then), /*noLabel=*/{}, /*noCallback=*/{},
                               /*thirdButtonLabel=*/{}, /*thirdButtonCallback=*/{}, !how.ByButtonOnly);
}

void AlertPopupManager::Ask(const std::string& message, QuestionOptions how) {
    if (how.Yes.empty()) how.Yes = MessageConstants::Button_Yes;
    if (how.No.empty()) how.No = MessageConstants::Button_No;
    Instance()->OpenAlertPopup(PopupType::TwoButton, message, how.Title, how.Yes, std::move(how.Then), how.No,
                               std::move(how.Otherwise), /*thirdButtonLabel=*/{}, /*thirdButtonCallback=*/{},
                               !how.ByButtonOnly, std::move(how.PaymentDetails));
}

void AlertPopupManager::AskUntilAnswered(Callback open) {
    open(); // first, because opening any message clears m_isPersistentQuestionShown
    m_persistentQuestion = std::move(open);
    m_isPersistentQuestionShown = true;
}

void AlertPopupManager::SetTitle(const std::string& title) {
    m_titleFrame->SetActive(!title.empty());
    if (!title.empty()) m_title->SetText(title);
}

void AlertPopupManager::ShowButtons() {
    const PopupType type = m_popupType;
    const bool isThree = type == PopupType::ThreeButton;
    m_yes->Host().SetActive(type == PopupType::OneButton || type == PopupType::TwoButton || isThree);
    m_no->Host().SetActive(type == PopupType::OneButtonBack || type == PopupType::TwoButton || isThree);
    m_thirdButton->Host().SetActive(isThree);
    m_closeButton->Host().SetActive(type == PopupType::CloseButton);
    m_yes->Host().Parent()->SetActive(type != PopupType::CloseButton); // an empty row would take up space
    m_transactionButton->Host().SetActive(static_cast<bool>(m_transactionCallback));
}

void AlertPopupManager::OpenPopupFinished() {
    RemoveButtonListeners();
    m_yes->Clicked.Add(this, [this] { OnClickYes(); });
    m_no->Clicked.Add(this, [this] { OnClickNo(); });
    m_thirdButton->Clicked.Add(this, [this] { OnClickThirdButton(); });
    m_transactionButton->Clicked.Add(this, [this] { OnClickTransactionButton(); });
    m_closeButton->Clicked.Add(this, [this] { OnClickNo(); });

    // A tap outside the window counts as no, or as yes if that is the only answer.
    if (m_popupType == PopupType::OneButton || m_popupType == PopupType::OneButtonBack)
        m_maskTapEvent->Clicked.Add(this, [this] { OnClickYes(); });
    else if (m_popupType != PopupType::CloseButton)
        m_maskTapEvent->Clicked.Add(this, [this] { OnClickNo(); });

    EventSystemUtils::Instance()->OpenAllLocks(); // or the player couldn't answer
}

void AlertPopupManager::OnClickYes() {
    PlaySe(SeType::Click);
    Answer(m_yesCallback);
}

void AlertPopupManager::OnClickNo() {
    PlaySe(SeType::Cancel);
    Answer(m_noCallback);
}

void AlertPopupManager::OnClickThirdButton() {
    PlaySe(SeType::Click);
    Answer(m_thirdCallback);
}

void AlertPopupManager::Answer(Callback& callback) {
    if (m_isPersistentQuestionShown) m_persistentQuestion = {};
    Hide();
    if (const Callback answered = std::exchange(callback, {})) answered();
    // Still set if this was the answer to another message, which had replaced the question.
    if (m_persistentQuestion && !m_isOpen) AskUntilAnswered(m_persistentQuestion);
}

void AlertPopupManager::OnClickTransactionButton() {
    PlaySe(SeType::Click);
    if (!m_transactionCallback) return;
    m_popupCanvas->SetActive(false);
    // Shows the box again, unless it was closed meanwhile.
    m_transactionCallback([self = Engine::Ref(this)] { self->m_popupCanvas->SetActive(self->m_isOpen); });
}

void AlertPopupManager::ClosePopup() {
    m_persistentQuestion = {};
    Hide();
}

void AlertPopupManager::Hide() {
    StopAnimation();
    RemoveButtonListeners();
    m_isOpen = false;
    m_popupCanvas->SetActive(false);
}

void AlertPopupManager::StopAnimation() {
    if (!m_openAnimation.IsPlaying()) return;
    m_openAnimation.Kill();
    m_popupWindow->SetLocalScale(1);
}

void AlertPopupManager::RemoveButtonListeners() {
    for (const Engine::Ref<Engine::Button>& button :
         {m_yes, m_no, m_thirdButton, m_transactionButton, m_maskTapEvent, m_closeButton})
        button->Clicked.RemoveAll();
}

} // namespace Gui
