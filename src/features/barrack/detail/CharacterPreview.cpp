#include "features/barrack/detail/CharacterPreview.h"

#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "features/barrack/detail/BarrackCharacterDetailInfoView.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterPreview, Core::BaseBehaviour, FIELD("card", m_charaImage),
               FIELD("tap", m_charaPreviewTapEvent), OPTIONAL_FIELD("detail", m_detail));

using Engine::Ease;
using Engine::Tweens;

namespace {

constexpr float Duration = 0.3f, Enlarged = 1.72f;

} // namespace

void CharacterPreview::OnCreated() {
    Listen(
        m_charaPreviewTapEvent, [this] { CloseCardPreview(); }, Core::SeType::None);
}

void CharacterPreview::OpenCardPreview(const Engine::Image& card) {
    if (!card.Sprite()) return;
    m_input = InputLock::Take();
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowOpen);
    Host().SetActive(true);
    m_charaPreviewTapEvent->Host().SetActive(true);
    if (m_detail) m_detail->ResetCharaDescriptionPanel();
    Engine::SceneObject& place = m_charaImage->Host();
    m_charaImage->SetSprite(card.Sprite());
    place.SetSize(card.Host().Size());
    place.SetWorldPosition(card.Host().WorldPosition());
    place.SetLocalScale(1);
    place.SetLocalRotation({});
    m_from = place.LocalPosition();
    Tweens::Rotate(place, {0, 0, 90}, Duration).SetEase(Ease::Linear);
    Tweens::Scale(place, Enlarged, Duration).SetEase(Ease::Linear);
    Tweens::MoveLocal(place, {}, Duration).SetEase(Ease::Linear).OnComplete(this, [this] {
        m_input.Release();
    });
}

void CharacterPreview::CloseCardPreview() {
    m_input = InputLock::Take();
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowClose);
    m_charaPreviewTapEvent->Host().SetActive(false); // this also removes the dark backdrop
    Engine::SceneObject& place = m_charaImage->Host();
    Tweens::Rotate(place, {}, Duration).SetEase(Ease::Linear);
    Tweens::Scale(place, 1, Duration).SetEase(Ease::Linear);
    Tweens::MoveLocal(place, m_from, Duration).SetEase(Ease::Linear).OnComplete(this, [this] {
        Host().SetActive(false);
        m_input.Release();
    });
}

} // namespace Gui::Barrack
