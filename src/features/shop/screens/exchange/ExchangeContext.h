#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Shop {

class ExchangeView;

// A place where things are given for other things, or characters for other forms of themselves. Home lets the
// player choose which one; others name it:
//
//     Gui::Shop::ExchangeContext::Open(MoveScenePoint::Quest, 2101);
class ExchangeContext : public ScreenContext<ExchangeContext> {
    COMPONENT(ExchangeContext)
public:
    static constexpr auto SceneName = LoadSceneConst::EXCHANGE;
    static constexpr auto Point = MoveScenePoint::Exchange;

    using ScreenContext::Open;
    static void Open(const ScreenName& from, int32_t shopId);

    void StartCommand() override; // asks for the newest offers first

private:
    Engine::Ref<ExchangeView> m_view;
};

} // namespace Gui::Shop
