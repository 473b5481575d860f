#include "features/gacha/screens/result/GachaResultContext.h"

#include "engine/stage/SceneObject.h"
#include "features/gacha/screens/result/GachaResultView.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaResultContext, Core::BaseBehaviour);

void GachaResultContext::OpenGachaResultView(const Engine::Ptr<UIGachaResultModel>& result,
                                             const std::vector<Core::Rarity>& shownRarities, Callback then) {
    ScreenContext::Open(MoveScenePoint::Gacha, [result, shownRarities, then = std::move(then)] {
        const auto view = Instance()->Host().GetComponentBelow<GachaResultView>(/*withHidden=*/true);
        view->OpenGachaResultView(*result, shownRarities);
        then();
    });
}

} // namespace Gui::Gacha
