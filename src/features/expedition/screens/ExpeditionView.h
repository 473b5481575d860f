#pragma once

#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/ExpeditionEndModel.h"
#include "features/expedition/screens/ExpeditionMembers.h"
#include "framework/GameBaseView.h"

namespace Engine {
class OpacityGroup;
class SoftFocus;
} // namespace Engine

namespace Gui {
class CharacterMarch;
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Expedition {

class ExpeditionCharacterStatusView;
class ExpeditionCollectEndResultView;
class ExpeditionDeckView;
class ExpeditionResultView;
class ExpeditionScreenMaskVIew;
class ExpeditionWorldMapView;

// Holds the pages of the expedition screen: the map, the deck for one of its places, and the results.
class ExpeditionView : public Core::GameBaseView {
    COMPONENT(ExpeditionView)
public:
    using Master = Engine::Ptr<const CoreManager::Expedition::ExpeditionMainMasterModel>;
    using Manager = CoreManager::Expedition::ExpeditionManager;
    using Rewards = std::vector<Engine::Ptr<CoreManager::Expedition::ExpeditionRewardModel>>;
    using Codes = std::vector<std::string>;

    void InitializeFromService();
    void ShowMapHeader();
    void SetHeaderInfo(const std::string& title, Callback returnAction);

    // Switching between the map and the deck
    void OpenExpediting(const Master& expedition);
    void ReloadExpeditionWorldMap();

    // SendRequest runs the request behind a loading window. OnSuccess makes its callback: `then` runs only on
    // success, otherwise the player is told the reason.
    void SendRequest(std::function<void(Manager& expeditions)> request);
    template <class Result> auto OnSuccess(std::function<void(const Result& result)> then);

    // Animations and results. The first two blur the screen behind them until they are over.
    void OpenExpeditionMotion(const std::vector<int32_t>& characterIds, Callback over);
    void OpenExpeditionResultPopup(const ExpeditionMembers& before, const ExpeditionMembers& after,
                                   const Rewards& rewards, Callback closed);
    void CloseCameraBloom();                // ends the blur
    void OpenConfirmCollectEndExpedition(); // for all finished expeditions
    void OpenCharacterDetail(int32_t characterId);

    static std::string TimeText(int32_t seconds); // 61分1秒
    static Codes GetLastUseDeckMember(int32_t expeditionId);
    static void SaveLastUseDeckMember(int32_t expeditionId, const Codes& characterCds);

private:
    void ShowFailure(int32_t status);
    void Reload();
    void OpenCameraBloom(Callback opened = {});
    void ChangeBloom(float from, float to, Callback changed);
    void PreCheckCollectEndExpedition();
    void ExecuteCollectEndExpedition();

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<ExpeditionWorldMapView> m_WorldMapView;
    Engine::Ref<ExpeditionScreenMaskVIew> m_ScreenMaskView;
    Engine::Ref<ExpeditionDeckView> m_DeckFormationView;
    Engine::Ref<ExpeditionCharacterStatusView> m_CharacterStatusView;
    Engine::Ref<ExpeditionResultView> m_ResultView;
    Engine::Ref<ExpeditionCollectEndResultView> m_CollectEndResultView;
    Engine::Ref<CharacterMarch> m_ExpeditionMotion;
    Engine::Ref<GachaBannerCharacterDetailPopup> m_characterDetail;
    Engine::Ref<Engine::SoftFocus> m_bloom;
    Engine::Ref<Engine::OpacityGroup> m_bloomShade;
    Engine::Tween m_bloomTweener, m_bloomShadeTweener;
};

template <class Result> auto ExpeditionView::OnSuccess(std::function<void(const Result& result)> then) {
    return [self = Engine::Ref(this), then = std::move(then)](int32_t status, const Result& result) {
        if (!self) return;
        if (status != CoreManager::Application::GameBaseManager::Status::Success)
            return self->ShowFailure(status);
        then(result);
    };
}

} // namespace Gui::Expedition
