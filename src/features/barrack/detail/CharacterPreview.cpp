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
    Listen(m_charaPreviewTapEvent, Core::SeType::None, [this] { CloseCardPreview(); });
}

void CharacterPreview::OpenCardPreview(const Engine::Image& card) {
    if (!card.Sprite()) return;
    m_input = InputLock::Take();
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowOpen);
    Host().SetActive(true);
    m_charaPreviewTapEvent->Host().SetActive(true);
    if (m_detail) m_detail->ResetCharaDescriptionPanel();

    // Starts as an exact copy over the small card.
    Engine::SceneObject& copy = m_charaImage->Host();
    m_charaImage->SetSprite(card.Sprite());
    copy.SetSize(card.Host().Size());
    copy.SetWorldPosition(card.Host().WorldPosition());
    copy.SetLocalScale(1);
    copy.SetLocalRotation({});
    m_from = copy.LocalPosition();

    // Then fills the screen, lying on its side.
    const Engine::Vector3 screenCentre{};
    Tweens::Rotate(copy, /*degrees=*/{0, 0, 90}, Duration).SetEase(Ease::Linear);
    Tweens::Scale(copy, Enlarged, Duration).SetEase(Ease::Linear);
    Tweens::MoveLocal(copy, screenCentre, Duration).SetEase(Ease::Linear).OnComplete(this, [this] {
        m_input.Release();
    });
}

void CharacterPreview::CloseCardPreview() {
    m_input = InputLock::Take();
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowClose);
    m_charaPreviewTapEvent->Host().SetActive(false); // this also removes the dark backdrop
    Engine::SceneObject& copy = m_charaImage->Host();
    Tweens::Rotate(copy, /*degrees=*/{}, Duration).SetEase(Ease::Linear);
    Tweens::Scale(copy, 1, Duration).SetEase(Ease::Linear);
    Tweens::MoveLocal(copy, m_from, Duration).SetEase(Ease::Linear).OnComplete(this, [this] {
        Host().SetActive(false);
        m_input.Release();
    });
}

} // namespace Gui::Barrack
