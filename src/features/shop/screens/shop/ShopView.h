#pragma once

#include "features/shop/screens/shop/ShopContext.h"
#include "framework/GameBaseView.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class CommonHeaderCanvasView;
class StandingCharacter;
} // namespace Gui

namespace Gui::Shop {

class ShopCheckout;
class ShopPurchaseView;
class ShopSpendView;

// The shop's pages: a choice between buying and spending crystals, and a list for each. The shopkeeper stands
// beside them.
class ShopView : public Core::GameBaseView {
    COMPONENT(ShopView)
public:
    static constexpr char SHOP_NAME_TOP[] = "カルメラの店";
    static constexpr char SHOP_NAME_PURCHASE[] = "蒼輝晶購入";
    static constexpr char SHOP_NAME_SPEND[] = "蒼輝晶使用";

    void LoadInitData(); // requests the newest offers; if that fails, the last ones stay usable

    void OpenShopTop();
    void OpenPurchaseGemWindow(ShopContext::ShopPurchaseItemType tab);
    void OpenSpendGemWindow();
    void UpdateGems(); // after each purchase

    ShopCheckout& Counter() const { return *m_counter; }

private:
    void OpenPage(Core::BaseBehaviour& page, const char* title);
    void SetHeaderInfo(const char* title, Callback returnAction = {});
    void InitiallizeFromService(const ShopContext::Entry& entry);
    void ShopDataSetFinished(const ShopContext::Entry& entry);
    static void OpenTransactionPosession();
    static void BackToFromScene();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ShopCheckout> m_counter;
    Engine::Ref<ShopPurchaseView> m_shopPurchaseView;
    Engine::Ref<ShopSpendView> m_shopSpendView;
    Engine::Ref<Engine::SceneObject> m_shopTop, m_window;
    Engine::Ref<Engine::Button> m_purchaseGemButton, m_spendGemButton;
    Engine::Ref<Engine::Label> m_totalGem;
    Engine::Ref<Engine::Button> m_posessionButton, m_settlementLawButton, m_transactionLawButton;
    Engine::Ref<StandingCharacter> m_keeper;
};

} // namespace Gui::Shop
