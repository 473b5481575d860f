#include "features/expedition/screens/result/ExpeditionRewardItemHandler.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/quest/widgets/StageRewardItemHandler.h"
#include "texts/CommonMessages.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionRewardItemHandler, Core::BaseBehaviour, FIELD("closed", m_closedBox),
               FIELD("open", m_openBox), FIELD("iconFade", m_iconCG), FIELD("boxFade", m_boxCG),
               FIELD("icon", m_itemIcon), FIELD("count", m_count), FIELD("box", m_boxIcon));

using Engine::Ease;
using Engine::Tweens;

void ExpeditionRewardItemHandler::CreateReward(const CoreManager::Expedition::ExpeditionRewardModel& reward) {
    m_iconCG->SetAlpha(0);
    m_boxCG->SetAlpha(0);
    m_boxIcon->SetSprite(m_closedBox);
    m_count->SetText(reward.Count > 1 ? Engine::Format(MessageConstants::ItemNum, reward.Count) : "");
    m_itemIcon->SetItem(static_cast<Core::ItemType>(reward.ItemKind), reward.MasterId,
                        {.AddUnloadList = ExpeditionContext::AddUnloadList,
                         .OpenCharacter = [](int32_t) {}}); // a tap on a character does nothing here
    Host().SetActive(true);
    m_boxCG->FadeTo(1, 0.2f);
}

void ExpeditionRewardItemHandler::OpenBox(Callback opened) {
    Engine::SceneObject& box = m_boxCG->Host();
    Engine::Sequence opening(this);
    opening.AppendInterval(0.5f);
    opening.Append(Tweens::Scale(box, 0, 0.3f).SetEase(Ease::InBack));
    opening.AppendCall([this] { m_boxIcon->SetSprite(m_openBox); });
    opening.Append(Tweens::Scale(box, 1, 0.3f).SetEase(Ease::OutBack));
    opening.Join(m_boxCG->FadeTo(0, 0.3f).SetEase(Ease::InCubic));
    opening.Insert(/*atSeconds=*/1, m_iconCG->FadeTo(1, 0.2f));
    if (opened) opening.OnComplete(this, std::move(opened));
}

} // namespace Gui::Expedition
