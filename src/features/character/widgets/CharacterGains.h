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

// Celebrates what the player's characters have gained: new characters, duplicates, higher EX skills and new
// awakening skills (the part CharacterGains).
//
//     m_gains->Remember(); // before the request
//     m_gains->Play(characterIds, AddUnloadList, [this] { ... all is seen ... });
class CharacterGains : public Core::BaseBehaviour {
    COMPONENT(CharacterGains)
public:
    using UnloadListAction = std::function<void(const std::string& assetName)>;

    void Remember();
    // Shows what these characters have gained since Remember(). Calls `done` at once if there is nothing.
    void Play(const std::vector<int32_t>& characterIds, UnloadListAction addUnloadList, Callback done);

private:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>;
    using Results = std::vector<Result>;

    struct Snapshot {
        int32_t ExceedLimitCount = 0, ExSkillLevel = 0, AwakeningSkillLevel = 0;
    };
    struct Gained {
        Results Newcomers, LimitBreaks, ExSkills, AwakeningSkills;
        bool IsEmpty() const {
            return Newcomers.empty() && LimitBreaks.empty() && ExSkills.empty() && AwakeningSkills.empty();
        }
    };

    Gained Compare(const std::vector<int32_t>& characterIds) const;
    static void UnloadPicturesLater(const Gained& gained, const UnloadListAction& addUnloadList);
    Engine::Routine Celebrate(Gained gained, UnloadListAction addUnloadList, Callback done);

    Engine::Ref<GachaResultCutin> m_cutin;
    Engine::Ref<GachaPlayExceedCharacterView> m_limitBreaks;
    Engine::Ref<Engine::Animator> m_fadeInAnimator; // a white fade at the start; only in some scenes

    std::map<int32_t, Snapshot> m_before;      // by master id
    std::map<int32_t, int32_t> m_skillsBefore; // copies of special skills, by skill id
};

} // namespace Gui
