#include "battle/rules/EXSkillController.h"

#include "battle/rules/ArmySkillUtils.h"
#include "battle/rules/ISkillEfficacy.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "engine/Log.h"
#include "features/skill/records/AwakeningSkillRows.h"
#include "features/skill/records/ExSkillRows.h"

namespace Gui::Battle {

namespace {

void ExecuteEfficacy(CharacterBase& invoker, const ArmySkillUtils::AbilityTargets& abilities) {
    for (const auto& ability : abilities)
        ISkillEfficacy::GetEfficacy(ability->SkillType).Execute(invoker, *ability);
}

} // namespace

void EXSkillController::Execute(CharacterBase& attacker, std::function<void()> cbEndSkill, bool isPreExec) {
    m_onEndSkill = std::move(cbEndSkill);
    std::vector<std::string> names;
    if (const auto exSkill = attacker.ExSkillMaster()) {
        ExecuteEfficacy(attacker, ArmySkillUtils::GetArmyExSkillTargetList(attacker, isPreExec));
        names.push_back(exSkill->ExSkillName);
    }
    if (const auto awakeningSkill = attacker.AwakeningSkillMaster(); awakeningSkill && !isPreExec) {
        Engine::Log::Debug("AwakeningSkill Exec");
        ExecuteEfficacy(attacker, ArmySkillUtils::GetArmyAwakeningSkillTargetList(attacker));
        names.push_back(awakeningSkill->AwakeningSkillName);
    }
    Stop(); // stop showing the names of the first round
    m_nameRoutine = attacker.StartRoutine(DisplaySkillNames(attacker, std::move(names)));
}

// The unit owns this controller and runs the routine, so both last as long as it does.
Engine::Routine EXSkillController::DisplaySkillNames(Engine::Ref<CharacterBase> attacker,
                                                     std::vector<std::string> names) {
    if (!BattleUtils::IsArmy(*attacker))
        co_await Engine::Seconds(ANIMATION_WAIT_TIME);
    else
        for (const std::string& name : names) {
            attacker->Screen().SetArmySkillUIName(attacker->posIndex, name, BattleSkillType::ExSkill);
            co_await Engine::Seconds(ANIMATION_WAIT_TIME / static_cast<float>(names.size()));
        }
    if (m_onEndSkill) m_onEndSkill(); // the callback of the latest Execute
}

void EXSkillController::Stop() {
    m_nameRoutine.Stop();
}

} // namespace Gui::Battle
