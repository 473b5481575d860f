#include "features/skill/SkillManager.h"

namespace CoreManager::Skill {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Skill);

} // namespace

void SkillManager::Initialize() {
    LoadMasterData(Service, SkillMaster);
}
void SkillManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Skill
