#include "features/banner/widgets/BannerView.h"

#include "engine/draw/Image.h"
#include "engine/time/Timers.h"
#include "features/banner/BannerManager.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/jumps/BannerUtils.h"
#include "features/jumps/Jumps.h"
#include "features/town/TownManager.h"
#include "framework/EventSystemUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/OpenUrlUtils.h"
#include "scenes/LoadSceneConst.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

COMPONENT_TYPE(BannerPointHandler, Core::BaseBehaviour, FIELD("on", m_pointOn));
COMPONENT_TYPE(BannerView, Core::BaseBehaviour, FIELD("slots", m_bannerImages),
               FIELD("strip", m_bannerOffset), FIELD("points", m_pointAmountParent),
               FIELD("point", m_pointRC), OPTIONAL_FIELD("width", m_banner_width));

using Core::BannerMoveType;
using CoreManager::Banner::BannerMainMasterModel;

namespace {

bool HasArena() {
    using namespace CoreManager::Town;
    return !Core::Library<TownManager>()->GetUserFacilityByType(FacilityType::Arena).empty();
}

} // namespace

void BannerPointHandler::ResetPoint() {
    m_pointOn->SetActive(false);
}
void BannerPointHandler::PointOn() {
    m_pointOn->SetActive(true);
}

void BannerView::LoadBanner(BannerType bannerType, Callback callback) {
    m_bannerType = bannerType;
    const auto& manager = *Core::Library<CoreManager::Banner::BannerManager>();
    const auto rows =
        bannerType == BannerType::Quest ? manager.GetQuestBanners() : manager.GetSideMenuBanners();
    Banners banners;
    for (const auto& row : rows) banners.push_back({row, /*bannerSprite=*/nullptr});
    ++m_load; // stops a load that is still running
    LoadFrom(0, std::move(banners), m_load, callback);
}

// Loads the pictures one after another to keep their order. Banners without a picture are left out.
void BannerView::LoadFrom(size_t index, Banners banners, int load, const Callback& callback) {
    if (load != m_load) return; // a newer one has begun
    if (index == banners.size()) {
        std::erase_if(banners, [](const BannerInfo& banner) { return !banner.bannerSprite; });
        InitBannerInfo(GetValidBannerList(std::move(banners)));
        if (callback) callback();
        return;
    }
    const BannerMainMasterModel& row = *banners.at(index).bannerModel;
    const std::string& name =
        m_bannerType == BannerType::Quest ? row.QuestBannerImage : row.HomeSideMenuBannerImage;
    const Core::IAssetBundles::AssetDone loadNext =
        [self = Engine::Ref(this), index, banners, load,
         callback](const Engine::Ptr<Engine::Object>& picture) mutable {
            if (!self) return;
            banners.at(index).bannerSprite = std::dynamic_pointer_cast<Engine::Picture>(picture.Shared());
            self->LoadFrom(index + 1, std::move(banners), load, callback);
        };
    const auto failed = [loadNext] { loadNext(nullptr); };
    Core::IAssetBundles::Current().GetAsset(name, name, Engine::Picture::Kind, loadNext, failed);
}

BannerView::Banners BannerView::GetValidBannerList(Banners banners) {
    std::erase_if(banners, [](const BannerInfo& banner) {
        const std::string scene = LoadSceneConst::GetSceneNameBy(
            BannerMoveExtention::GetMoveScenePoint(banner.bannerModel->MoveType));
        // A banner can also open a window or a web page, which needs no scene.
        return !scene.empty() && !LoadSceneHelper::Instance()->Exists(scene);
    });
    return banners;
}

void BannerView::CloseBanner() {
    ++m_load;
    m_disposable.Dispose();
    Host().SetActive(false);
}

void BannerView::InitBannerInfo(Banners banners) {
    m_bannerList = std::move(banners);
    m_tweener.Kill();
    m_disposable.Dispose();
    m_bannerTFIndex = 1; // the middle one of three slots
    m_bannerItemIndex = 0;
    m_canSwap = true;
    m_updateSkip = true; // so that the first banner stays long enough
    Host().SetActive(!m_bannerList.empty());
    SetBannerCountPoint();
    if (m_bannerList.empty()) return;

    // The current slot is in view, the others are beside it.
    m_bannerOffset->SetLocalPosition({});
    for (int slot = 0; slot < std::ssize(m_bannerImages); ++slot) {
        Engine::SceneObject& object = m_bannerImages[slot]->Host();
        const auto place = static_cast<float>(slot - m_bannerTFIndex);
        object.SetLocalPosition({m_banner_width * place, object.LocalPosition().Y, 0});
    }
    m_bannerImages[m_bannerTFIndex]->SetSprite(m_bannerList.front().bannerSprite);
    m_bannerPointers.front()->PointOn();

    if (m_bannerList.size() < 2) return;
    m_disposable = Engine::Timers::Every(this, BANNER_SLIDE_INTAVAL, [this](int64_t) {
        const bool isSkipped = std::exchange(m_updateSkip, false);
        if (!isSkipped && m_canSwap) Slide(1);
    });
}

void BannerView::SetBannerCountPoint() {
    for (const auto& point : m_bannerPointers) point->Host().Destroy();
    m_bannerPointers.clear();
    for (size_t index = 0; index < m_bannerList.size(); ++index) {
        Engine::SceneObject& copy = m_pointRC->Host().Copy(m_pointAmountParent);
        copy.SetActive(true);
        m_bannerPointers.push_back(copy.GetComponent<BannerPointHandler>());
        m_bannerPointers.back()->ResetPoint();
    }
    m_pointAmountParent->SetActive(m_bannerList.size() > 1);
}

// The picture that has moved out on one side is put back on the other.
void BannerView::Slide(int direction) {
    const int slots = static_cast<int>(m_bannerImages.size()), count = static_cast<int>(m_bannerList.size());
    const auto stepAround = [](int index, int step, int size) { return (index + step + size) % size; };
    m_canSwap = false;
    m_bannerPointers[m_bannerItemIndex]->ResetPoint();
    m_bannerTFIndex = stepAround(m_bannerTFIndex, direction, slots);
    m_bannerItemIndex = stepAround(m_bannerItemIndex, direction, count);
    m_bannerImages[m_bannerTFIndex]->SetSprite(m_bannerList[m_bannerItemIndex].bannerSprite);

    const float distance = m_banner_width * static_cast<float>(direction);
    m_tweener = Engine::Tweens::MoveLocalX(*m_bannerOffset, m_bannerOffset->LocalPosition().X - distance,
                                           BANNER_SLIDE_DURATION);
    m_tweener.SetEase(Engine::Ease::Linear).OnComplete([this, direction, slots, stepAround, distance] {
        m_bannerPointers[m_bannerItemIndex]->PointOn();
        // Positions are now relative to the new banner. If they kept growing, they would lose precision.
        const int movedOut = stepAround(m_bannerTFIndex, -2 * direction, slots);
        m_bannerOffset->SetLocalPosition({});
        for (int slot = 0; slot < slots; ++slot) {
            Engine::SceneObject& object = m_bannerImages[slot]->Host();
            Engine::Vector3 place = object.LocalPosition();
            place.X += slot == movedOut ? distance * static_cast<float>(slots - 1) : -distance;
            object.SetLocalPosition(place);
        }
        m_canSwap = true;
    });
}

void BannerView::OnPress(const Engine::Pointer&) {
    m_canSwap = false;
}

void BannerView::OnRelease(const Engine::Pointer& pointer) {
    if (m_tweener.IsPlaying()) return; // m_canSwap is set again when it ends
    m_canSwap = true;
    if (!EventSystemUtils::Instance()->IsActiveEventSystem() || m_bannerList.empty()) return;
    const Engine::Vector2 movement = pointer.Position - pointer.PressedAt;
    const float distance = std::hypot(movement.X, movement.Y);
    if (distance <= TapDistance) return Tapped();
    if (distance < SwipeDistance) return;
    m_updateSkip = true; // so that the new banner stays long enough
    Slide(movement.X <= 0 ? 1 : -1);
}

void BannerView::Tapped() {
    const BannerMainMasterModel& banner = *m_bannerList[m_bannerItemIndex].bannerModel;
    if (!banner.IsEnable || banner.MoveType == BannerMoveType::NONE) return;
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    const MoveScenePoint point = BannerMoveExtention::GetMoveScenePoint(banner.MoveType);
    // The raids are entered through the arena.
    if ((point == MoveScenePoint::ArenaTop || point == MoveScenePoint::RaidTop) && !HasArena())
        return AlertPopupManager::Show(MessageConstants::NoneArenaMessage);
    switch (point) {
    case MoveScenePoint::None:
        return;
    case MoveScenePoint::EventQuestTop:
        return MoveSceneHelper::Instance()->OpenEventAreaSelect();
    case MoveScenePoint::ArenaTop:
        HomeContext::ResetSideMenu();
        return MoveSceneHelper::Instance()->OpenArenaTop();
    case MoveScenePoint::OpenBrowser:
        Core::OpenUrlUtils::OpenURL(banner.MoveUrl, /*isAddTimeStamp=*/false);
        return BlockInputFor(0.5f); // while the browser opens
    default:
        return MoveOtherScene(banner.MoveType, banner.MoveId);
    }
}

void BannerView::BlockInputFor(float seconds) {
    CallLater(seconds, [input = InputLock::Take()]() mutable { input.Release(); });
}

void BannerView::MoveOtherScene(BannerMoveType moveType, int32_t moveId) {
    Jumps::Go(moveType, moveId, Host().GetScene().Name());
}

} // namespace Gui
