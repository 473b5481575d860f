#include "features/character/widgets/CharacterGains.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/animation/Animator.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/widgets/GachaPlayExceedCharacterView.h"
#include "features/character/widgets/GachaResultCutin.h"
#include "features/gacha/records/GachaResultModel.h"
#include "framework/EventSystemUtils.h"
#include "framework/Finished.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

COMPONENT_TYPE(CharacterGains, Core::BaseBehaviour, FIELD("cutin", m_cutin),
               FIELD("limitBreaks", m_limitBreaks), OPTIONAL_FIELD("white", m_fadeInAnimator));

using CoreManager::Gacha::GachaResultStatus;
using CoreManager::Gacha::GachaUtils;
using CoreManager::User::Player;

namespace {

constexpr int32_t ExSkillVoiceLine = 9; // of the speaker in the limit break list
constexpr float PauseForWhiteFade = 0.2f;

std::map<int32_t, int32_t> CountSkillCopies() {
    std::map<int32_t, int32_t> counts;
    for (const auto& stack : Player().UserEquipSkillItems) counts[stack->MasterId] += stack->Count;
    return counts;
}

// Covers the screen and blocks its touches until the routine ends, even if it is cancelled. Scenes without
// the white fade show the shade from the start.
class Backdrop {
public:
    Backdrop(Engine::Ref<Engine::Animator> white, Engine::SceneObject& shade)
        : m_white(white), m_shade(shade) {
        if (m_white) {
            m_white->Host().SetActive(true);
            m_white->SetTrigger("white_in_trigger");
        } else {
            shade.SetActive(true);
        }
    }
    Backdrop(const Backdrop&) = delete;
    Backdrop& operator=(const Backdrop&) = delete;
    ~Backdrop() {
        if (m_white) m_white->Host().SetActive(false);
        if (m_shade) m_shade->SetActive(false);
    }

private:
    Engine::Ref<Engine::Animator> m_white;
    Engine::Ref<Engine::SceneObject> m_shade;
};

} // namespace

void CharacterGains::Remember() {
    m_before.clear();
    for (const auto& character : Player().UserCharacters)
        m_before[character->MasterId] = {character->ExceedLimitCount, character->ExSkillLevel(),
                                         character->AwakeningSkillLevel()};
    m_skillsBefore = CountSkillCopies();
}

CharacterGains::Gained CharacterGains::Compare(const std::vector<int32_t>& characterIds) const {
    const std::map<int32_t, int32_t> skillsNow = CountSkillCopies();
    const auto copiesOf = [](const std::map<int32_t, int32_t>& counts, int32_t skillId) {
        const auto found = counts.find(skillId);
        return found == counts.end() ? 0 : found->second;
    };
    Gained gained;
    for (const auto& character : Player().UserCharacters) {
        const bool isListed = std::ranges::find(characterIds, character->MasterId) != characterIds.end();
        if (!isListed || !character->MainMaster) continue;
        const auto found = m_before.find(character->MasterId);
        const bool isNew = found == m_before.end();
        const Snapshot before = isNew ? Snapshot() : found->second;
        const auto result = [&](GachaResultStatus status) {
            return GachaUtils::CreateGachaResultData(character, before.ExSkillLevel, status);
        };
        if (isNew) gained.Newcomers.push_back(result(GachaResultStatus::NEW));
        // Counts only duplicates, which break a limit and give a copy of the skill. Emblems give no copy.
        const int32_t limitBreaks = character->ExceedLimitCount - before.ExceedLimitCount;
        const int32_t skillId = character->MainMaster->SpecialSkillId;
        const int32_t skillCopies = copiesOf(skillsNow, skillId) - copiesOf(m_skillsBefore, skillId);
        const int32_t duplicates = std::min(limitBreaks, skillCopies);
        for (int32_t count = 0; count < duplicates; ++count)
            gained.LimitBreaks.push_back(result(GachaResultStatus::EXCEED_LIMIT));
        if (character->ExSkillLevel() > before.ExSkillLevel)
            gained.ExSkills.push_back(result(GachaResultStatus::EXCEED_LIMIT));
        if (character->AwakeningSkillLevel() > before.AwakeningSkillLevel)
            gained.AwakeningSkills.push_back(result(GachaResultStatus::NONE));
    }
    return gained;
}

void CharacterGains::Play(const std::vector<int32_t>& characterIds, UnloadListAction addUnloadList,
                          Callback done) {
    Gained gained = Compare(characterIds);
    if (gained.IsEmpty()) return done();
    StartRoutine(Celebrate(std::move(gained), std::move(addUnloadList), std::move(done)));
}

// The cut-ins show full pictures, the list of limit breaks shows cards. The screen unloads them.
void CharacterGains::UnloadPicturesLater(const Gained& gained, const UnloadListAction& addUnloadList) {
    for (const auto* results : {&gained.Newcomers, &gained.ExSkills, &gained.AwakeningSkills})
        for (const Result& result : *results)
            addUnloadList(Engine::Format(AssetBundleNameConst::AssetName_CharacterFull,
                                         result->UserCharacter->MainMaster->CharacterAssetname));
    for (const Result& result : gained.LimitBreaks)
        addUnloadList(Engine::Format(AssetBundleNameConst::AssetName_CharacterCard,
                                     result->UserCharacter->MainMaster->CharacterResources[0]));
}

Engine::Routine CharacterGains::Celebrate(Gained gained, UnloadListAction addUnloadList, Callback done) {
    UnloadPicturesLater(gained, addUnloadList);
    if (!gained.LimitBreaks.empty()) {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
        co_await Core::Finished([&](auto loaded) {
            BeforeLoadAssetUtils::LoadCharaCardFromGachaResultModels(gained.LimitBreaks, loaded);
        });
        LoadingViewManager::Instance()->CloseLoadingWindow();
    }

    const Backdrop backdrop(m_fadeInAnimator, m_limitBreaks->Host());
    const float pause = m_fadeInAnimator ? PauseForWhiteFade : 0;
    InputLock input = InputLock::Take();
    // Blocks taps on the screen below. The returned callback allows them again when the cut-in appears.
    const auto blockTaps = [this, &input] {
        input = InputLock::Take();
        return [this, input]() mutable {
            input.Release();
            m_limitBreaks->Host().SetActive(true); // keeps the screen dark until the next one
        };
    };

    co_await Engine::Seconds(pause);
    for (const Result& newcomer : gained.Newcomers) co_await m_cutin->OpenNewCharacter(newcomer, blockTaps());
    co_await Engine::Seconds(pause);
    input.Release(); // the player closes the next windows by a tap
    if (!gained.LimitBreaks.empty()) co_await m_limitBreaks->Open(gained.LimitBreaks);
    if (!gained.ExSkills.empty())
        Core::Sound::SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast1, ExSkillVoiceLine);
    for (const Result& risen : gained.ExSkills) co_await m_cutin->OpenExSkillCharacter(risen, blockTaps());
    for (const Result& awakened : gained.AwakeningSkills)
        co_await m_cutin->OpenAwakeningCharacter(awakened, blockTaps());
    done();
}

} // namespace Gui
