#include "features/gacha/screens/draw/GachaPlayContext.h"

#include "engine/stage/SceneObject.h"
#include "features/gacha/screens/draw/GachaPlayView.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaPlayContext, Core::BaseBehaviour);

void GachaPlayContext::Open(const Engine::Ptr<UIGachaResultModel>& result) {
    ScreenContext::Open(MoveScenePoint::Gacha, [result] {
        const auto view = Instance()->Host().GetComponentBelow<GachaPlayView>(/*withHidden=*/true);
        view->SetGachaResultData(result);
    });
}

} // namespace Gui::Gacha
