#pragma once

#include "features/skill/records/SkillMasterModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Skill {

// The skills of all characters.
class SkillManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const SkillMasterModel> SkillMaster;

    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Skill
