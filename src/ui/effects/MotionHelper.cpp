#include "ui/effects/MotionHelper.h"

#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/figure/Figure.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/WithTimeout.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/AssetSlot.h"
#include "ui/SkeletonScaleUtils.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(MotionHelper, Core::BaseBehaviour, FIELD("window", m_motionWindow), OPERATION(PlaySe),
               OPERATION(ActiveOnBgTapEvent), OPERATION(CloseMotionEffect));

using Core::IAssetBundles;

void MotionHelper::Play(BaseBehaviour& owner, const std::string& name, Start start, Callback finished) {
    const InputLock input = InputLock::Take(); // handed on to the motion once it has loaded
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto finish = [owner = Engine::Ref<BaseBehaviour>(&owner), name, finished = std::move(finished)] {
        IAssetBundles::Current().UnloadAsset(name);
        if (owner && finished) finished();
    };
    const Callback fail = [finish] {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        finish();
    };
    const auto play = [owner = Engine::Ref<BaseBehaviour>(&owner), start = std::move(start), finish, fail,
                       input](const Engine::Ptr<Engine::Object>& loaded) {
        const auto motionTemplate = std::dynamic_pointer_cast<Engine::ObjectTemplate>(loaded.Shared());
        if (!owner || !motionTemplate) return fail();
        const Engine::Ref<Engine::SceneObject> motion = motionTemplate->Make(owner->Host());
        MotionHelper& helper = *motion->GetComponent<MotionHelper>();
        helper.m_input = input;
        start(helper);
        helper.StartMotion(/*status=*/0, [motion, finish] {
            motion->Destroy();
            finish();
        });
    };
    IAssetBundles::Current().GetAsset(name, name, Engine::ObjectTemplate::Kind, play, fail);
}

void MotionHelper::SetText(std::string_view label, const std::string& text) {
    m_motionWindow->Find(label)->GetComponent<Engine::Label>()->SetText(text);
}

void MotionHelper::LoadAndFill(const std::string& bundle, const std::string& asset,
                               const Engine::AssetKind& kind, Fill fill) {
    ++m_pendingLoads;
    const Callback arrived = Core::WithTimeout(this, [this] {
        --m_pendingLoads;
        PlayWhenReady();
    });
    IAssetBundles::Current().GetAsset(
        bundle, asset, kind,
        [fill = std::move(fill), arrived](const Engine::Ptr<Engine::Object>& loaded) {
            fill(loaded);
            arrived();
        },
        arrived);
}

void MotionHelper::ShowPicture(std::string_view image, const std::string& bundle, const std::string& asset) {
    const Engine::Ref<Engine::Image> place = m_motionWindow->Find(image)->GetComponent<Engine::Image>();
    place->SetEnabled(false);
    LoadAndFill(bundle, asset, Engine::Picture::Kind, [place](const Engine::Ptr<Engine::Object>& loaded) {
        if (place) IntoImage(place)(std::dynamic_pointer_cast<Engine::Picture>(loaded.Shared()));
    });
}

void MotionHelper::ShowFigure(std::string_view figure, const std::string& asset, const std::string& animation,
                              Afterwards afterwards) {
    const Engine::Ref<Engine::Figure> place = m_motionWindow->Find(figure)->GetComponent<Engine::Figure>();
    if (afterwards == Afterwards::StandIdle)
        place->OnCompleted.Add(place, [place](const std::string&) {
            if (!place->IsLooping()) place->Play("idle", /*isLooping=*/true);
        });
    LoadAndFill(asset, asset, Engine::FigureAsset::Kind,
                [place, asset, animation](const Engine::Ptr<Engine::Object>& loaded) {
                    if (!place) return;
                    if (SkeletonScaleUtils::isScaleModifyAssetName(asset))
                        place->Host().SetLocalScale(place->Host().LocalScale().X *
                                                    SkeletonScaleUtils::BigUnitScale);
                    place->SetCharacter(std::dynamic_pointer_cast<Engine::FigureAsset>(loaded.Shared()));
                    place->Play(animation, /*isLooping=*/false);
                });
}

void MotionHelper::Show(std::string_view node, bool isShown) {
    m_motionWindow->Find(node)->SetActive(isShown);
}

void MotionHelper::ListenTo(std::string_view button, Callback call) {
    Listen(m_motionWindow->Find(button)->GetComponent<Engine::Button>(), std::move(call));
}

void MotionHelper::StartMotion(int32_t status, Callback finished) {
    m_callback = std::move(finished);
    m_status = status;
    PlayWhenReady();
}

void MotionHelper::PlayWhenReady() {
    const bool isStarted = static_cast<bool>(m_callback); // by StartMotion
    if (m_pendingLoads > 0 || !isStarted || m_motionWindow->IsActiveSelf()) return;
    m_motionWindow->SetActive(true);
    const auto animator = Host().GetComponent<Engine::Animator>();
    animator->SetEnabled(true);
    animator->SetInteger("Status", m_status);
    LoadingViewManager::Instance()->CloseLoadingWindow(); // no earlier, or the screen flashes bright
}

void MotionHelper::PlaySe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

void MotionHelper::ActiveOnBgTapEvent() {
    EventSystemUtils::Instance()->OpenAllLocks(); // the motion covers everything else
    Listen(m_motionWindow->GetComponentBelow<Engine::Button>(), [this] { OnClickScreenTap(); });
}

void MotionHelper::OnClickScreenTap() {
    const auto animator = Host().GetComponent<Engine::Animator>();
    if (!animator->Controller()->Find(ClosingStage)) return CloseMotionEffect();
    m_input = InputLock::Take();
    animator->Play(ClosingStage);
}

void MotionHelper::CloseMotionEffect() {
    const Callback finished = std::exchange(m_callback, {});
    if (!finished) return;
    Afterglow::FadeOutLastFrame();
    finished();
}

} // namespace Gui
