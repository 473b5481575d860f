#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Shop {

class ExchangeView;

// An exchange shop, which trades items for other items or converts characters into other forms of themselves.
// On the home screen the player chooses the shop; other screens pass its id:
//
//     Gui::Shop::ExchangeContext::Open(MoveScenePoint::Quest, 2101);
class ExchangeContext : public ScreenContext<ExchangeContext> {
    COMPONENT(ExchangeContext)
public:
    static constexpr auto SceneName = LoadSceneConst::EXCHANGE;
    static constexpr auto Point = MoveScenePoint::Exchange;

    using ScreenContext::Open;
    static void Open(const ScreenName& from, int32_t shopId);

    void StartCommand() override; // requests the newest offers first

private:
    Engine::Ref<ExchangeView> m_view;
};

} // namespace Gui::Shop
