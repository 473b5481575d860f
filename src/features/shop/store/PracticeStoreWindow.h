#pragma once

#include "features/shop/store/PracticeStore.h"
#include "framework/SimpleSingleTone.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Shop {

// Covers the whole game, as a real store's window does, and lets the player choose how the payment ends.
class PracticeStoreWindow : public Core::SimpleSingleTone<PracticeStoreWindow> {
    COMPONENT(PracticeStoreWindow)
public:
    using PracticeStore = CoreManager::Shop::PracticeStore;

    void Ask(const CoreManager::Shop::StoreProduct& product, PracticeStore::Answer answer);
    void Close(); // without calling back

private:
    void Reply(PracticeStore::Payment payment);

    Engine::Ref<Engine::SceneObject> m_canvas, m_window;
    Engine::Ref<Engine::Label> m_product, m_price;
    Engine::Ref<Engine::Button> m_pay, m_payLater, m_fail, m_cancel;
    PracticeStore::Answer m_answer;
};

} // namespace Gui::Shop
