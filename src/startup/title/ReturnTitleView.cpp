#include "startup/title/ReturnTitleView.h"

#include "bundles/AssetbundleHelper.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/EndOfPlay.h"

namespace Gui {

COMPONENT_TYPE(ReturnTitleView, Core::GameBaseView);

void ReturnTitleView::StartView() {
    EndPlay();
    StartRoutine(LoadTitle());
}

Engine::Routine ReturnTitleView::LoadTitle() {
    co_await Engine::NextFrame();
    Core::Sound::SoundManager::Instance()->UnloadAllSound();
    AssetbundleHelper::Instance()->UnloadAllAsset(/*releaseTaken=*/true);
    co_await Engine::Seconds(0.3f);
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::TITLE, SceneLoadType::Load,
                                           SceneLoadModel::Single);
}

} // namespace Gui
