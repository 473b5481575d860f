#pragma once

#include "features/shop/ShopManager.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Shop {

// Asks for confirmation before crystals are spent or a video is watched. If the player has too few crystals,
// or has reached the offer's limit, the window says so and can't be confirmed.
class ShopSpendConfirmView : public Core::BaseBehaviour {
    COMPONENT(ShopSpendConfirmView)
public:
    using ExchangeItem = CoreManager::Shop::ShopManager::ExchangeItem;

    // The details button is hidden if `details` is empty.
    void OpenSpendConfirm(const ExchangeItem& item, std::function<void(int32_t count)> spend,
                          Callback details);

private:
    static bool IsEnoughGem(const ExchangeItem& item);
    void CloseSpendConfirm(Callback then = {});

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_confirm, m_description, m_exchangeLimit;
    Engine::Ref<Engine::Image> m_icon;
    Engine::Ref<Engine::Button> m_yesButton, m_noButton, m_transactionInfoButton;
    // Notes: too few crystals; limit reached; free crystals are spent first.
    Engine::Ref<Engine::SceneObject> m_emptyAttention, m_limitAttention, m_gemAttention;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Shop
