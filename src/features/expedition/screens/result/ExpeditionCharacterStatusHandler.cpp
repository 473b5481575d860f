#include "features/expedition/screens/result/ExpeditionCharacterStatusHandler.h"

#include "battle/result/ResultReveal.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "texts/ExpeditionMessages.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionCharacterStatusHandler, Core::BaseBehaviour, FIELD("icon", m_characterHandler),
               FIELD("level", m_charaLevel), FIELD("exp", m_charaExp), FIELD("levelUp", m_motionLevelup),
               FIELD("skill", m_skill), FIELD("equipment", m_equipment), FIELD("mastery", m_arts),
               FIELD("proficiency", m_proficiency));

namespace Texts = MessageConstants;
using Battle::BattleCharaAnimation;
using Battle::BattleUserAnimation;

void ExpeditionCharacterStatusHandler::SetCharacterLevelUp(const ExpeditionMembers& before,
                                                           const ExpeditionMembers& after,
                                                           const std::string& characterCd) {
    StopAllRoutines();
    for (const auto& mark : {m_motionLevelup, m_skill, m_equipment, m_arts, m_proficiency})
        mark->SetActive(false);
    m_beforeUserCharacterModel = before.Find(characterCd);
    m_afterUserCharacterModel = after.Find(characterCd);
    m_artsBefore = before.Proficiencies;
    m_artsAfter = after.Proficiencies;
    const bool isThere = m_beforeUserCharacterModel && m_afterUserCharacterModel;
    Host().SetActive(isThere);
    if (!isThere) return;
    m_characterHandler->SetCharacterInfo(m_beforeUserCharacterModel->MainMaster);
    const int32_t was = m_beforeUserCharacterModel->Level, is = m_afterUserCharacterModel->Level;
    m_charaLevel->SetText(was < is ? Engine::Format(Texts::ExpeditionCharacterLevelUp, was, is)
                                   : Engine::Format(Texts::ExpeditionCharacterLevel, was));
    m_charaExp->SetFill(BattleUserAnimation::Level::Of(*m_beforeUserCharacterModel).Amount);
}

void ExpeditionCharacterStatusHandler::OpenCharacterLevelUp() {
    if (!Host().IsActive()) return;
    const auto &before = *m_beforeUserCharacterModel, &after = *m_afterUserCharacterModel;
    StartRoutine(BattleUserAnimation::PlayExpUpAnimation(m_charaExp, BattleUserAnimation::Level::Of(before),
                                                         BattleUserAnimation::Level::Of(after), {}));
    auto gains =
        BattleCharaAnimation::GainsOf(before, after, m_artsBefore, m_artsAfter,
                                      {m_motionLevelup, m_skill, m_equipment, m_proficiency, m_arts});
    const auto knowsAny = [&](const Arts& arts) {
        return std::ranges::find(arts, before.ObjectCd, [](const auto& art) { return art->CharacterCd; }) !=
               arts.end();
    };
    if (!knowsAny(m_artsBefore) && knowsAny(m_artsAfter)) gains[1] = {m_proficiency}; // its first proficiency
    for (auto& marks : gains) StartRoutine(BattleCharaAnimation::StartListCharaAnimation(std::move(marks)));
}

} // namespace Gui::Expedition
