#include "features/present/screens/PresentGetCharacterController.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/GachaPlayNewCharacterView.h"
#include "features/character/widgets/GachaPlayReleaseExSkillView.h"
#include "features/gacha/records/GachaResultModel.h"
#include "features/present/screens/PresentContext.h"
#include "player/UserManager.h"

namespace Gui::Present {

COMPONENT_TYPE(PresentGetCharacterController, Core::BaseBehaviour,
               FIELD("exSkills", gachaPlayReleaseExSkillView),
               FIELD("newCharacters", gachaPlayNewCharacterView));

using CoreManager::Character::UserCharacterModel;
using CoreManager::Gacha::GachaResultStatus;
using CoreManager::Gacha::GachaUtils;

namespace {

GachaPlayCharactersView::Results ResultsOf(const std::vector<int32_t>& characterIds,
                                           GachaResultStatus status) {
    GachaPlayCharactersView::Results results;
    for (const int32_t id : characterIds) {
        const auto& owned = CoreManager::User::Player().UserCharacters;
        const auto character = std::ranges::find(owned, id, [](const auto& one) { return one->MasterId; });
        if (character != owned.end())
            results.push_back(GachaUtils::CreateGachaResultData(*character, /*beforeExSkillLv=*/0, status));
    }
    return results;
}

bool HasExSkillJustRisen(const UserCharacterModel& character) {
    const int32_t level = character.ExSkillLevel();
    return level > 0 && character.GetExceedLimitCountToExSkillLevel(level) == character.ExceedLimitCount;
}

} // namespace

void PresentGetCharacterController::GetCharacterPopupPlay(const std::vector<int32_t>& characterIds,
                                                          const std::vector<int32_t>& newCharacterIds,
                                                          Callback done) {
    Results risen = ResultsOf(characterIds, GachaResultStatus::EXCEED_LIMIT);
    std::erase_if(risen, [](const auto& result) { return !HasExSkillJustRisen(*result->UserCharacter); });
    StartRoutine(Play(std::move(risen), ResultsOf(newCharacterIds, GachaResultStatus::NEW), std::move(done)));
}

Engine::Routine PresentGetCharacterController::Play(Results risen, Results newcomers, Callback done) {
    const GachaPlayCharactersView::UnloadListAction addUnloadList = PresentContext::AddUnloadList;
    if (!risen.empty()) co_await gachaPlayReleaseExSkillView->Open(risen, addUnloadList);
    if (!newcomers.empty()) co_await gachaPlayNewCharacterView->Open(newcomers, addUnloadList);
    done();
}

} // namespace Gui::Present
