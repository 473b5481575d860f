#pragma once

#include "framework/BaseBehaviour.h"

#include <map>
#include <string>
#include <vector>

namespace CoreManager::Gacha {
struct GachaResultModel;
}

namespace Engine {
class Animator;
}

namespace Gui {

class GachaPlayExceedCharacterView;
class GachaResultCutin;

// Celebrates what has become of characters: who is new, who has come once more, whose EX skill has risen, who
// has found an awakening skill (the part CharacterGains).
//
//     m_gains->Remember(); // before the server is asked
//     m_gains->Play(characterIds, AddUnloadList, [this] { ... all is seen ... });
class CharacterGains : public Core::BaseBehaviour {
    COMPONENT(CharacterGains)
public:
    using UnloadListAction = std::function<void(const std::string& assetName)>;

    void Remember();
    // Those of these characters that stand higher than when they were remembered; at once when none does.
    void Play(const std::vector<int32_t>& characterIds, UnloadListAction addUnloadList, Callback done);

private:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>;
    using Results = std::vector<Result>;

    struct Standing {
        int32_t ExceedLimitCount = 0, ExSkillLevel = 0, AwakeningSkillLevel = 0;
    };
    struct Gained {
        Results Newcomers, LimitBreaks, ExSkills, AwakeningSkills;
        bool IsNothing() const {
            return Newcomers.empty() && LimitBreaks.empty() && ExSkills.empty() && AwakeningSkills.empty();
        }
    };

    Gained Compare(const std::vector<int32_t>& characterIds) const;
    Engine::Routine Celebrate(Gained gained, UnloadListAction addUnloadList, Callback done);

    Engine::Ref<GachaResultCutin> m_cutin;
    Engine::Ref<GachaPlayExceedCharacterView> m_limitBreaks;
    Engine::Ref<Engine::Animator> m_fadeInAnimator; // in some scenes all of it comes out of a white

    std::map<int32_t, Standing> m_before;      // by master id
    std::map<int32_t, int32_t> m_skillsBefore; // copies of special skills, by their ids
};

} // namespace Gui
