#include "features/raid/screens/result/RaidBattleResultView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/raid/widgets/RaidBackground.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui::Raid {

COMPONENT_TYPE(RaidBattleResultView, Core::BaseBehaviour, FIELD("ground", background), FIELD("title", title),
               FIELD("damage", damagePoint), FIELD("boost", boostPoint), FIELD("total", totalPoint),
               FIELD("next", nextButton), FIELD("mask", maskButton), FIELD("win", winEffect));

namespace {

void UnloadWithRaidScreen(const std::string& bundleName) { // the raid screen uses it as well
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::RaidTop, bundleName);
}

} // namespace

void RaidBattleResultView::OnStart() {
    Core::Sound::SoundManager::Instance()->LoadInGameSoundData(
        AssetBundleNameConst::AssetName_Sound_InGame_Se_Result, IfAlive([this] {
            using Model = CoreManager::Raid::RaidBattleResultModel;
            const auto model =
                Core::DataManager::Instance().GetDataOnce(Core::DataTransferKeys::RaidResultKey);
            Initialize(model ? *model : Model());
        }));
}

void RaidBattleResultView::Initialize(const CoreManager::Raid::RaidBattleResultModel& model) {
    title->SetText(model.BossName);
    damagePoint->SetText(std::to_string(model.DamagePoint));
    boostPoint->SetText(std::to_string(model.BoostPoint));
    totalPoint->SetText(std::to_string(model.DamagePoint + model.BoostPoint));
    for (const auto& button : {nextButton, maskButton}) Listen(button, [this] { OnClickNext(); });
    winEffect->SetActive(model.ResultStatus == Core::BattleResultStatus::WIN);

    const auto playFanfare =
        IfAlive([] { Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::JngRaidPVPWin); });
    const auto closeLoading =
        IfAlive([playFanfare] { LoadingViewManager::Instance()->CloseLoadingWindow(playFanfare); });
    background->Show(model.BackgroundId, UnloadWithRaidScreen, closeLoading);
}

void RaidBattleResultView::OnClickNext() {
    m_input = InputLock::Take();
    Core::Sound::SoundManager::Instance()->StopAllSe();
    LoadSceneHelper::Instance()->LoadSceneWithLoading(LoadSceneConst::RAID_TOP, SceneLoadModel::Single,
                                                      CoreManager::Tips::TipsParam::Win);
}

} // namespace Gui::Raid
