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
    const bool isStillOwned = m_beforeUserCharacterModel && m_afterUserCharacterModel;
    Host().SetActive(isStillOwned);
    if (!isStillOwned) return;

    m_characterHandler->SetCharacterInfo(m_beforeUserCharacterModel->MainMaster);
    const int32_t levelBefore = m_beforeUserCharacterModel->Level;
    const int32_t levelAfter = m_afterUserCharacterModel->Level;
    m_charaLevel->SetText(levelBefore < levelAfter
                              ? Engine::Format(Texts::ExpeditionCharacterLevelUp, levelBefore, levelAfter)
                              : Engine::Format(Texts::ExpeditionCharacterLevel, levelBefore));
    m_charaExp->SetFill(BattleUserAnimation::Level::Of(*m_beforeUserCharacterModel).Amount);
}

void ExpeditionCharacterStatusHandler::OpenCharacterLevelUp() {
    if (!Host().IsActive()) return; // a row without a character
    const auto& before = *m_beforeUserCharacterModel;
    const auto& after = *m_afterUserCharacterModel;
    StartRoutine(BattleUserAnimation::PlayExpUpAnimation(m_charaExp, BattleUserAnimation::Level::Of(before),
                                                         BattleUserAnimation::Level::Of(after)));

    auto [growthLines, artsLines] = BattleCharaAnimation::GainsOf(before, after, m_artsBefore, m_artsAfter,
                                                                  {.LevelUp = m_motionLevelup,
                                                                   .Skill = m_skill,
                                                                   .Equipment = m_equipment,
                                                                   .Proficiency = m_proficiency,
                                                                   .Mastery = m_arts});
    const auto hasAny = [&](const Arts& arts) {
        return std::ranges::any_of(arts,
                                   [&](const auto& art) { return art->CharacterCd == before.ObjectCd; });
    };
    // GainsOf only compares arts that the character already had, so it misses the first one.
    if (!hasAny(m_artsBefore) && hasAny(m_artsAfter)) artsLines = {m_proficiency};
    StartRoutine(BattleCharaAnimation::StartListCharaAnimation(std::move(growthLines)));
    StartRoutine(BattleCharaAnimation::StartListCharaAnimation(std::move(artsLines)));
}

} // namespace Gui::Expedition
