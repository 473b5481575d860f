#include "features/equipment/smith/motion/DevelopResultView.h"

#include "engine/stage/SceneObject.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/equipment/smith/BlacksmithBackgroundView.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/equipment/smith/BlacksmithView.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Blacksmith {

COMPONENT_TYPE(DevelopResultView, BlacksmithEquipmentParameterHandler, FIELD("guide", m_naviChar),
               FIELD("figure", m_figure), FIELD("window", m_window), FIELD("frame", m_picture),
               FIELD("button", m_bgTapEvent));

using Core::Sound::SoundManager;
using Engine::Ease;
using Engine::Tweens;

void DevelopResultView::OpenPopup(const UserEquipment& equipment, bool isCrafted) {
    m_bgTapEvent->Clicked.RemoveAll();
    SetEquipmentInfo(equipment);
    m_window->SetLocalScale({1, 0, 1});
    m_picture->SetLocalScale(0);
    m_naviChar->SetLocalPosition({1000, -144});
    BlacksmithBackgroundView::ShowSmith(*m_figure);
    BlacksmithContext::View().Background().CloseNavi(); // the blacksmith is in this popup now
    SoundManager::Instance()->PlaySe(Core::SeType::JngCommon);
    Host().SetActive(true);
    Engine::Sequence(this)
        .Append(Tweens::Scale(*m_window, {1, 1, 1}, 0.3f).SetEase(Ease::OutBack))
        .Append(Tweens::MoveLocalX(*m_naviChar, 444, 0.2f).SetEase(Ease::OutBack))
        .Append(Tweens::Scale(*m_picture, 1, 0.2f).SetEase(Ease::OutBounce))
        .AppendCall([this, isCrafted] {
            SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast2, isCrafted ? 3 : 6);
            Listen(
                m_bgTapEvent, [this] { CloseMotionView(); }, Core::SeType::None);
        });
}

void DevelopResultView::CloseMotionView() {
    m_bgTapEvent->Clicked.RemoveAll();
    Tweens::Scale(*m_window, {1, 0, 1}, 0.3f).SetEase(Ease::InBack).OnComplete(this, [this] {
        Host().SetActive(false);
        BlacksmithContext::View().Background().OpenNavi();
    });
}

} // namespace Gui::Blacksmith
