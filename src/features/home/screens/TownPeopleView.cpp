#include "features/home/screens/TownPeopleView.h"

#include "engine/Guard.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeView.h"
#include "features/town/TownManager.h"
#include "features/town/records/TownMasterModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/MapMotionView.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/LevelProgress.h"
#include "player/UserManager.h"
#include "texts/HomeMessages.h"
#include "ui/LabelUtils.h"

namespace Gui {

COMPONENT_TYPE(TownPeopleView, Core::BaseBehaviour, FIELD("gauge", m_peopleGauge),
               FIELD("value", m_peopleValue), FIELD("amount", m_peopleAmount));

using Core::VoiceType;
using Core::Sound::SoundManager;
using CoreManager::User::Player;

float TownPeopleView::GetFill() {
    return CoreManager::User::LevelProgress::Of(*Player().UserTown).Fraction;
}

void TownPeopleView::SetPeopleText() {
    const auto& town = Player().UserTown;
    const auto withCommas = &LabelUtils::GetNumberToThirdPointString;
    m_peopleAmount->SetText(
        Engine::Format(MessageConstants::HomePeopleTotalAmount, withCommas(town->Population)));
    const auto& rank = town->TownPopulationMaster;
    const bool hasNextRank = rank && rank->NextRankExp > 0;
    m_peopleValue->SetText(hasNextRank
                               ? Engine::Format("{0}/{1}", withCommas(town->Population - rank->TotalRankExp),
                                                withCommas(rank->NextRankExp))
                               : "MAX");
}

void TownPeopleView::Reset() {
    m_celebration.Stop();
    SetPeopleText();
    m_peopleGauge->SetFill(GetFill());
}

void TownPeopleView::UpdateGauge() {
    if (m_celebration.IsRunning()) return;
    SetPeopleText();
    FillGauge(GetFill());
}

Engine::Wait TownPeopleView::FillGauge(float fill) {
    Engine::Tween filling = m_peopleGauge->FillTo(fill, 0.5f).SetEase(Engine::Ease::Linear);
    return Engine::Until([filling] { return !filling.IsPlaying(); });
}

// Copies them, because a reply changes the player's own records.
void TownPeopleView::SetBefreFacility() {
    m_beforeFacilityModel.clear();
    for (const auto& facility : Player().UserFacilities)
        m_beforeFacilityModel.push_back(Engine::MakePtr<CoreManager::Town::UserFacilityModel>(*facility));
}

void TownPeopleView::AddPeople(const CollectResult& collectResult) {
    SetPeopleText();
    m_celebration.Stop();
    m_celebration = StartRoutine(Celebrate(collectResult));
}

Engine::Routine TownPeopleView::Celebrate(CollectResult result) {
    HomeView& home = *HomeContext::View(); // in the same scene, so it lives as long
    // If only the gauge moves, input stays enabled.
    const bool isQuiet = result.AddPopulationLevel <= 0 && result.AddFacilities.empty() &&
                         result.UpdateFacilities.empty() && result.AddTownLevel <= 0;
    home.SetAllTapEvent(isQuiet);
    try {
        co_await ShowGains(std::move(result));
    } catch (...) {
        Engine::LogException(this);
    }
    if (!isQuiet) home.SetAllTapEvent(true);
}

// The half-second gauge animation after each celebration also serves as a pause.
Engine::Routine TownPeopleView::ShowGains(CollectResult result) {
    HomeView& home = *HomeContext::View(); // in the same scene, so it lives as long

    const int32_t newLevel = Player().UserTown->PopulationLevel;
    for (int32_t level = newLevel - result.AddPopulationLevel + 1; level <= newLevel; ++level)
        co_await RaisePopulation(level);
    co_await FillGauge(GetFill());

    for (const Facility& facility : result.AddFacilities) {
        // If the building is already at its top level, closes the bubbles that still propose it.
        home.GetTownMap()->mapCharacterManager->CheckAndCloseHud(*facility);
        co_await Core::Finished([&](auto done) { home.BuildFacility(facility, done); });
        co_await FillGauge(GetFill());
    }

    for (const Facility& facility : result.UpdateFacilities) {
        const auto found = std::ranges::find(m_beforeFacilityModel, facility->FacilityId,
                                             [](const Facility& before) { return before->FacilityId; });
        const Facility before = found == m_beforeFacilityModel.end() ? Facility() : *found;
        co_await Core::Finished([&](auto done) { home.GrowFacility(facility, before, done); });
        co_await FillGauge(GetFill());
    }

    for (int32_t level = 0; level < result.AddTownLevel; ++level) {
        co_await Core::Finished([&](auto done) { home.TownMapLevelUp(done); });
        co_await FillGauge(GetFill());
    }
}

Engine::Routine TownPeopleView::RaisePopulation(int32_t level) {
    co_await FillGauge(1);
    SoundManager::Instance()->PlaySe(Core::SeType::Kusudama);
    m_peopleGauge->SetFill(0);
    PlayLvUpPopulationVoice();
    const auto rank = Core::Library<CoreManager::Town::TownManager>()->GetPopulationMasterByLevel(level);
    const int32_t peopleForRank = rank ? rank->TotalRankExp : 0;
    co_await Core::Finished([&](auto done) {
        HomeContext::View()->GetTownMap()->mapMotionView->PeopleGrowth(peopleForRank, /*motionLevel=*/1,
                                                                       done);
    });
}

void TownPeopleView::PlayLvUpPopulationVoice() {
    constexpr int32_t PopulationHasGrown = 10, Answer = 4;
    SoundManager::Instance()->PlayDialogue(VoiceType::Cast4, PopulationHasGrown, VoiceType::Nimbet, Answer);
}

} // namespace Gui
