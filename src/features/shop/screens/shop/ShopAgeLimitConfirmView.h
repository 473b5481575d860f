#pragma once

#include "features/shop/PurchaseAgeLimit.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Shop {

// Lets the player choose an age group without entering a month of birth. The window stays open after a
// choice, until Close is called. The game doesn't open it at present: it asks with ShopAgeLimitFormView.
class ShopAgeLimitConfirmView : public Core::BaseBehaviour {
    COMPONENT(ShopAgeLimitConfirmView)
public:
    using PurchaseAgeLimitType = CoreManager::Shop::PurchaseAgeLimitType;

    void OnCreated() override;
    void OpenConfirm(std::function<void(PurchaseAgeLimitType)> chosen);
    void Close();

private:
    void CheckLimit(PurchaseAgeLimitType type);

    std::function<void(PurchaseAgeLimitType)> m_callback;
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_contentText;
    std::vector<Engine::Ref<Engine::Button>> m_limitButtons; // the youngest first
    std::vector<Engine::Ref<Engine::Label>> m_limitTexts;
    Engine::Ref<Engine::Button> m_cancelButton, m_closeButton;
};

} // namespace Gui::Shop
