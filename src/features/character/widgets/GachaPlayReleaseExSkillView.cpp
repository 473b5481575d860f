#include "features/character/widgets/GachaPlayReleaseExSkillView.h"

#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Shake.h"
#include "engine/widgets/Button.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/skill/records/ExSkillRows.h"

namespace Gui {

COMPONENT_TYPE(GachaPlayExSkillHandler, Core::BaseBehaviour, FIELD("slot", m_slot));
COMPONENT_TYPE(GachaPlayReleaseExSkillView, GachaPlayCharactersView, FIELD("burst", backEffect),
               FIELD("caption", releaseTextTransform), FIELD("box", exSkillTransform),
               FIELD("skill", gachaPlayExSkillHandler), FIELD("lock", lockCG));

void GachaPlayExSkillHandler::SetSkill(const CoreManager::Character::UserCharacterModel& character) {
    m_slot->SetTap({});
    const auto& skill = character.ExSkillMainMaster;
    if (!skill) return m_slot->ActiveItem(false);
    m_slot->ShowSkill(skill->ExSkillName, Engine::Format("Lv {0}", character.ExSkillLevel()),
                      character.ExSkillText());
}

void GachaPlayReleaseExSkillView::Reset() {
    for (const auto& part : {releaseTextTransform, exSkillTransform}) part->SetActive(false);
    lockCG->Host().SetActive(false);
    backEffect->SetFill(0);
}

Engine::Routine GachaPlayReleaseExSkillView::Preview(const Character& character,
                                                     const UnloadListAction& /*addUnloadList*/) {
    constexpr float Pause = 0.15f, UntilCaption = Pause + 0.3f;
    constexpr float Arrival = 0.5f, CaptionShrink = 0.1f, Trembling = 1.2f, Unlocking = 1;
    backEffect->FillTo(1, Arrival);
    co_await Engine::Seconds(Pause);
    Engine::SceneObject& figure = m_characterImage->Host();
    figure.SetLocalScale(2);
    Engine::Tweens::Scale(figure, 1, Arrival).SetEase(Engine::Ease::OutQuart);
    co_await Engine::Seconds(UntilCaption);

    gachaPlayExSkillHandler->SetSkill(character);
    releaseTextTransform->SetActive(true);
    releaseTextTransform->SetLocalScale(1.2f);
    Engine::Tweens::Scale(*releaseTextTransform, 1, CaptionShrink);
    Engine::Shake(*releaseTextTransform, Trembling, /*strength=*/10, /*pushes=*/20, Engine::Ease::OutQuad);
    co_await Engine::Seconds(Trembling);

    exSkillTransform->SetActive(true);
    lockCG->Host().SetActive(true);
    lockCG->Host().SetLocalScale(1);
    lockCG->SetAlpha(0);
    Engine::Tweens::Scale(lockCG->Host(), 1.1f, Unlocking).SetEase(Engine::Ease::OutQuart);
    lockCG->FadeTo(1, Unlocking).SetEase(Engine::Ease::OutQuart);
    nextButton->Host().SetActive(true);
    co_await Engine::Seconds(Pause);
}

} // namespace Gui
