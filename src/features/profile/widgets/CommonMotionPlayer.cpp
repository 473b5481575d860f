#include "features/profile/widgets/CommonMotionPlayer.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/SceneObject.h"
#include "features/profile/widgets/PlayerLevelUpMotionHelper.h"
#include "framework/IAssetBundles.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

using Core::IAssetBundles;

void CommonMotionPlayer::OpenPlayerLevelUpMotion(Callback callback, std::optional<int32_t> level) {
    m_actionCallback = std::move(callback);
    m_motionBundleName = AssetBundleNameConst::AssetName_player_levelup;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto giveUp = [] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        MotionPlayFinished();
    };
    IAssetBundles::Current().GetAsset(
        m_motionBundleName, AssetBundleNameConst::AssetName_player_levelup, Engine::ObjectTemplate::Kind,
        [giveUp, level](const Engine::Ptr<Engine::Object>& loaded) {
            const auto motion = std::dynamic_pointer_cast<Engine::ObjectTemplate>(loaded.Shared());
            if (!motion) return giveUp();
            LoadingViewManager::Instance()->CloseLoadingWindow();
            Play(*motion, level);
        },
        giveUp);
}

void CommonMotionPlayer::Play(const Engine::ObjectTemplate& motion, std::optional<int32_t> level) {
    constexpr float SoundDelay = 0.3f;
    m_motionRC = motion.Make(/*parent=*/{});
    m_motionRC->GetComponent<PlayerLevelUpMotionHelper>()->StartPlayerLevelUpMotion(
        level.value_or(CoreManager::User::Player().UserInfo->Level), MotionPlayFinished);
    Core::Sound::SoundManager::Instance()->PlaySeWait(Core::SeType::BattleResultRank, SoundDelay);
}

void CommonMotionPlayer::MotionPlayFinished() {
    // Cleared first, as the callback may start another animation.
    const Engine::Ref<Engine::SceneObject> motion = std::exchange(m_motionRC, {});
    const std::string bundle = m_motionBundleName;
    if (const Callback callback = std::exchange(m_actionCallback, {})) callback();
    if (motion) motion->Destroy();
    if (!bundle.empty()) IAssetBundles::Current().UnloadAsset(bundle);
}

} // namespace Gui
