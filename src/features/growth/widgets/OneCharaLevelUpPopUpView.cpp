#include "features/growth/widgets/OneCharaLevelUpPopUpView.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/growth/BarrackLimitupViewParams.h"
#include "features/growth/screens/GrowthMotions.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

void OneCharaLevelUpPopUpView::OnViewShow(Core::BaseBehaviour& owner, const Character& before,
                                          const Character& after, Core::BaseBehaviour::Callback finished) {
    if (before.Level >= after.Level) return;
    // The animation closes the loading window.
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Barrack::GrowthMotions::OpenLevelup(owner, before, Barrack::BarrackLimitupViewParams(before),
                                        Barrack::BarrackLimitupViewParams(after), std::move(finished));
}

} // namespace Gui
