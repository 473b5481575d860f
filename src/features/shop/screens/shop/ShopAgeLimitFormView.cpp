#include "features/shop/screens/shop/ShopAgeLimitFormView.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/text/HalfWidth.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/shop/PurchaseAgeLimit.h"
#include "framework/sound/SeType.h"
#include "texts/ShopMessages.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopAgeLimitFormView, Core::BaseBehaviour, FIELD("mask", m_maskButton), FIELD("form", m_form),
               FIELD("consent", m_inputFormBasicInfo), FIELD("explanation", m_inputFormAgeInfo),
               FIELD("limits", m_limits), FIELD("year", m_inputYear), FIELD("month", m_inputMonth),
               FIELD("ok", m_confirmButton), FIELD("cancel", m_cancelButton), FIELD("close", m_closeButton),
               FIELD("question", m_question), FIELD("birth", m_inputted), FIELD("meaning", m_inputtedInfo),
               FIELD("sure", m_sure), FIELD("notSure", m_notSure), FIELD("closeQuestion", m_closeQuestion));

namespace Texts = MessageConstants;
using CoreManager::Shop::PurchaseAgeLimit;
using CoreManager::Shop::PurchaseAgeLimitType;
using Engine::Format;

void ShopAgeLimitFormView::OnCreated() {
    m_inputFormBasicInfo->SetText(Texts::ShopAgeContentCommonText);
    m_inputFormAgeInfo->SetText(Texts::ShopAgeFormConfirmText);

    std::string limits;
    for (const auto type :
         {PurchaseAgeLimitType::SMALL, PurchaseAgeLimitType::MEDIUM, PurchaseAgeLimitType::UNLIMITED})
        limits += Format("{0}{1}　{2}", limits.empty() ? "" : "\n",
                         PurchaseAgeLimit::GetLimitAgeRangeText(type), PurchaseAgeLimit::GetAmountText(type));
    m_limits->SetText(limits);

    for (const auto& input : {m_inputYear, m_inputMonth}) {
        input->AddFilter([](const std::string& before, size_t /*position*/, char32_t typed) {
            constexpr char32_t Rejected = 0;
            const char32_t character = Engine::ToHalfWidth(typed);
            const char32_t least = before.empty() ? U'1' : U'0'; // ignores leading zeros: May is 5
            return character >= least && character <= U'9' ? character : Rejected;
        });
        input->Changed.Add(this, [this](const std::string&) { Refresh(); });
    }
}

void ShopAgeLimitFormView::Open(BirthCallback confirmed) {
    m_callback = std::move(confirmed);
    m_inputYear->SetText("");
    m_inputMonth->SetText("");
    Refresh();
    Host().SetActive(true);
    m_question->SetActive(false);
    OpenPopupWindow(*m_form);
    Listen(m_confirmButton, [this] { Close(*m_form, [this] { OpenConfirm(); }); });
    AddCloseButtons(*m_form, {m_maskButton, m_cancelButton, m_closeButton});
}

void ShopAgeLimitFormView::Refresh() {
    const bool isMonth = PurchaseAgeLimit::IsBirthMonth(m_inputYear->Text(), m_inputMonth->Text());
    Engine::Log::Debug(Format("IsDateTime: {0}", isMonth)); // the date itself is private
    m_confirmButton->SetInteractable(isMonth);
}

void ShopAgeLimitFormView::OpenConfirm() {
    constexpr float TimeToRead = 2;
    const std::string year = m_inputYear->Text(), month = m_inputMonth->Text();
    const auto type = PurchaseAgeLimit::GetLimitTypeBy(PurchaseAgeLimit::GetShopAge(year, month));
    m_inputted->SetText(Format("{0}年 {1}月", year, month));
    m_inputtedInfo->SetText(Format(Texts::ShopAgeFormInputtedConfirmText,
                                   PurchaseAgeLimit::GetLimitAgeRangeText(type),
                                   PurchaseAgeLimit::GetAmountText(type)));
    m_sure->SetInteractable(false);
    m_disposable = Engine::Timers::Once(this, TimeToRead, [this] { m_sure->SetInteractable(true); });
    OpenPopupWindow(*m_question);
    Listen(m_sure, [this, year, month] {
        Close(*m_question, [this, year, month] {
            Host().SetActive(false);
            const BirthCallback confirmed = std::exchange(m_callback, {}); // called only once
            if (confirmed) confirmed(year, month);
        });
    });
    AddCloseButtons(*m_question, {m_maskButton, m_notSure, m_closeQuestion});
}

// The callbacks can keep a reference to the window, as both windows are part of this view.
void ShopAgeLimitFormView::AddCloseButtons(Engine::SceneObject& window,
                                           std::initializer_list<Engine::Ref<Engine::Button>> buttons) {
    for (const auto& button : buttons)
        Listen(button, Core::SeType::Cancel,
               [this, &window] { Close(window, [this] { Host().SetActive(false); }); });
}

void ShopAgeLimitFormView::Close(Engine::SceneObject& window, Callback then) {
    m_disposable.Dispose(); // the timer started by OpenConfirm
    ClosePopupWindow(window, [&window, then = std::move(then)] {
        window.SetActive(false);
        then();
    });
}

} // namespace Gui::Shop
