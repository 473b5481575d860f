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
    m_bgTapEvent->Clicked.RemoveAll(); // until everything has appeared
    SetEquipmentInfo(equipment);

    constexpr float outsideX = 1000, besideWindowX = 444, guideY = -144;
    m_window->SetLocalScale({1, 0, 1}); // folded up; it opens vertically
    m_picture->SetLocalScale(0);
    m_naviChar->SetLocalPosition({outsideX, guideY});
    BlacksmithBackgroundView::ShowSmith(*m_figure);
    BlacksmithContext::View().Background().CloseNavi(); // the blacksmith is in this popup now
    SoundManager::Instance()->PlaySe(Core::SeType::JngCommon);
    Host().SetActive(true);

    Engine::Sequence(this)
        .Append(Tweens::Scale(*m_window, {1, 1, 1}, 0.3f).SetEase(Ease::OutBack))
        .Append(Tweens::MoveLocalX(*m_naviChar, besideWindowX, 0.2f).SetEase(Ease::OutBack))
        .Append(Tweens::Scale(*m_picture, 1, 0.2f).SetEase(Ease::OutBounce))
        .AppendCall([this, isCrafted] {
            BlacksmithContext::Say(isCrafted ? SmithVoiceLine::Crafted : SmithVoiceLine::Enhanced);
            Listen(m_bgTapEvent, Core::SeType::None, [this] { CloseMotionView(); });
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
