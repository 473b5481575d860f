#pragma once

#include "engine/Event.h"
#include "engine/draw/Picture.h"
#include "engine/input/Pointer.h"
#include "features/banner/records/BannerMasterModel.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
}

namespace Gui {

struct BannerInfo {
    Engine::Ptr<const CoreManager::Banner::BannerMainMasterModel> bannerModel;
    Engine::Ptr<Engine::Picture> bannerSprite;
};

// One of the dots below the banners; the dot of the current banner is lit.
class BannerPointHandler : public Core::BaseBehaviour {
    COMPONENT(BannerPointHandler)
public:
    void ResetPoint();
    void PointOn();

private:
    Engine::Ref<Engine::SceneObject> m_pointOn;
};

// Shows banners in turn, changing automatically or by a swipe. A tap goes where the current banner leads.
class BannerView : public Core::BaseBehaviour, public Engine::PressListener {
    COMPONENT(BannerView)
public:
    enum class BannerType { Home, SideMenu, Quest };

    // Reloads all banners. The callback runs when they are shown or when there are none, but not if another
    // LoadBanner or CloseBanner comes first.
    void LoadBanner(BannerType bannerType, Callback callback = {});
    void CloseBanner();

    void OnPress(const Engine::Pointer& pointer) override;
    void OnRelease(const Engine::Pointer& pointer) override;

protected:
    using Banners = std::vector<BannerInfo>;
    virtual Banners GetValidBannerList(Banners banners); // without those whose scene doesn't exist yet
    virtual void MoveOtherScene(Core::BannerMoveType moveType, int32_t moveId);

private:
    static constexpr float BANNER_SLIDE_INTAVAL = 2.2f;
    static constexpr float BANNER_SLIDE_DURATION = 0.15f;
    static constexpr float TapDistance = 20, SwipeDistance = 100;

    void LoadFrom(size_t index, Banners banners, int load, const Callback& callback);
    void InitBannerInfo(Banners banners);
    void SetBannerCountPoint();
    void Slide(int direction); // 1: to the next one, -1: back
    void Tapped();
    void BlockInputFor(float seconds);

    Banners m_bannerList;
    std::vector<Engine::Ref<Engine::Image>> m_bannerImages; // side by side
    Engine::Ref<Engine::SceneObject> m_bannerOffset;        // their parent, which moves them
    Engine::Ref<Engine::SceneObject> m_pointAmountParent;
    Engine::Ref<BannerPointHandler> m_pointRC; // hidden; copied for each banner
    std::vector<Engine::Ref<BannerPointHandler>> m_bannerPointers;
    float m_banner_width = 313;

    BannerType m_bannerType = BannerType::Home;
    int m_load = 0;            // number of the latest load; older ones stop
    int m_bannerTFIndex = 1;   // the slot that shows the current banner
    int m_bannerItemIndex = 0; // the current banner
    bool m_canSwap = true;     // false while a slide runs, and while the player touches the banner
    bool m_updateSkip = false; // skips the next automatic slide, so that a new banner stays long enough
    Engine::Subscription m_disposable;
    Engine::Tween m_tweener;
};

} // namespace Gui
