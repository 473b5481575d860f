#include "features/shop/store/PracticeStoreWindow.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"

namespace Gui::Shop {

COMPONENT_TYPE(PracticeStoreWindow, Core::BaseBehaviour, FIELD("canvas", m_canvas), FIELD("window", m_window),
               FIELD("product", m_product), FIELD("price", m_price), FIELD("pay", m_pay),
               FIELD("payLater", m_payLater), FIELD("fail", m_fail), FIELD("cancel", m_cancel));

void PracticeStoreWindow::Ask(const CoreManager::Shop::StoreProduct& product, PracticeStore::Answer answer) {
    using enum PracticeStore::Payment;
    m_answer = std::move(answer);
    m_product->SetText(product.Title);
    m_price->SetText(product.LocalizedPriceString);
    m_canvas->SetActive(true);
    OpenPopupWindow(*m_window);
    Listen(m_pay, [this] { Reply(Done); });
    Listen(m_payLater, [this] { Reply(Later); });
    Listen(m_fail, [this] { Reply(Declined); });
    Listen(m_cancel, Core::SeType::Cancel, [this] { Reply(Cancelled); });
}

void PracticeStoreWindow::Close() {
    m_answer = {};
    m_canvas->SetActive(false);
}

void PracticeStoreWindow::Reply(PracticeStore::Payment payment) {
    const PracticeStore::Answer answer = std::exchange(m_answer, {}); // Close would drop it
    Close();
    if (answer) answer(payment);
}

} // namespace Gui::Shop
