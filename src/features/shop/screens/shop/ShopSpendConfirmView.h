#pragma once

#include "features/shop/ShopManager.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Shop {

// Asks before crystals are spent. Who has too few, or may not have more of it, reads so and can only go back.
class ShopSpendConfirmView : public Core::BaseBehaviour {
    COMPONENT(ShopSpendConfirmView)
public:
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;

    // Without details there is no button for them.
    void OpenSpendConfirm(const ExchangeItem& item, std::function<void(int32_t count)> spend,
                          Callback details);

private:
    static bool IsEnoughGem(const ExchangeItem& item);
    void CloseSpendConfirm(Callback then = {});

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_confirm, m_description, m_exchangeLimit;
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<Engine::Button> m_yesButton, m_noButton, m_transactionInfoButton;
    // Too few crystals, no more of it, and that the free ones go first.
    Engine::Ref<Engine::SceneObject> m_emptyAttention, m_limitAttention, m_gemAttention;
    AssetPlace<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Shop
