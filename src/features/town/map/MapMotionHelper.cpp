#include "features/town/map/MapMotionHelper.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "ui/EventSystemUtils.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Town {

COMPONENT_TYPE(MapMotionHelper, Core::BaseBehaviour, FIELD("window", m_motionWindow), OPERATION(PlaySe),
               OPERATION(LoadMap), OPERATION(ActiveOnBgTapEvent), OPERATION(CloseMotionEffect));

void MapMotionHelper::SetText(std::string_view label, const std::string& text) {
    m_motionWindow->Find(label)->GetComponent<Engine::Label>()->SetText(text);
}

void MapMotionHelper::ShowPicture(std::string_view image, const std::string& bundle,
                                  const std::string& asset) {
    const Engine::Ref<Engine::Image> place = m_motionWindow->Find(image)->GetComponent<Engine::Image>();
    place->SetEnabled(false);
    ++m_awaited;
    const Callback arrived = WhileHere([this] {
        --m_awaited;
        PlayWhenReady();
    });
    AssetbundleHelper::Instance()->GetAsset<Engine::Picture>(
        bundle, asset,
        [place, arrived](const Engine::Ptr<Engine::Picture>& picture) {
            if (place) {
                place->SetSprite(picture);
                place->SetEnabled(static_cast<bool>(picture));
            }
            arrived();
        },
        arrived);
}

void MapMotionHelper::ListenTo(std::string_view button, Callback call) {
    Listen(m_motionWindow->Find(button)->GetComponent<Engine::Button>(), std::move(call));
}

void MapMotionHelper::StartMotion(int32_t status, Callback finished) {
    m_callback = std::move(finished);
    m_status = status;
    PlayWhenReady();
}

void MapMotionHelper::PlayWhenReady() {
    if (m_awaited > 0 || !m_callback || m_motionWindow->IsActiveSelf()) return;
    m_motionWindow->SetActive(true);
    const auto animator = Host().GetComponent<Engine::Animator>();
    animator->SetEnabled(true);
    animator->SetInteger("Status", m_status);
}

void MapMotionHelper::PlaySe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

void MapMotionHelper::LoadMap() {
    const Callback done =
        WhileHere([this] { Host().GetComponent<Engine::Animator>()->SetInteger("Status", 1); });
    m_mapLoadingAction ? m_mapLoadingAction(done) : done();
}

void MapMotionHelper::ActiveOnBgTapEvent() {
    EventSystemUtils::Instance()->SetEventSystem(true); // the motion covers everything else
    Listen(m_motionWindow->GetComponentBelow<Engine::Button>(), [this] { CloseMotionEffect(); });
}

void MapMotionHelper::CloseMotionEffect() {
    if (const Callback finished = std::exchange(m_callback, {})) finished();
}

} // namespace Gui::Town
