#include "features/shop/screens/shop/ShopAgeLimitConfirmView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopAgeLimitConfirmView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("content", m_contentText), FIELD("groups", m_limitButtons),
               FIELD("limits", m_limitTexts), FIELD("cancel", m_cancelButton), FIELD("close", m_closeButton));

namespace Texts = MessageConstants;
using CoreManager::Shop::PurchaseAgeLimit;

void ShopAgeLimitConfirmView::OnCreated() {
    m_contentText->SetText(Texts::ShopAgeContentText);
    for (size_t group = 0; group < m_limitButtons.size(); ++group) {
        const auto type = static_cast<PurchaseAgeLimitType>(group + 1); // 0 is NONE
        m_limitTexts.at(group)->SetText(Engine::Format(
            "{0}\n{1}", PurchaseAgeLimit::GetLimitAgeRangeText(type), PurchaseAgeLimit::GetAmountText(type)));
        Listen(m_limitButtons[group], [this, type] { CheckLimit(type); });
    }
    for (const auto& button : {m_cancelButton, m_closeButton})
        Listen(button, Core::SeType::Cancel, [this] { Close(); });
}

void ShopAgeLimitConfirmView::OpenConfirm(std::function<void(PurchaseAgeLimitType)> chosen) {
    m_callback = std::move(chosen);
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void ShopAgeLimitConfirmView::CheckLimit(PurchaseAgeLimitType type) {
    AlertPopupManager::Ask(
        Engine::Format(Texts::ConfirmSetAgeLimitMessage, PurchaseAgeLimit::GetLimitAgeRangeText(type)),
        {.Title = Texts::ShopAgeConfirmText, .Then = IfAlive([this, type] { m_callback(type); })});
}

void ShopAgeLimitConfirmView::Close() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui::Shop
