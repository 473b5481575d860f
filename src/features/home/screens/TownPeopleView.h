#pragma once

#include "features/town/records/TownResults.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// How many live in the town, and how far it is to the next rank. What a collection has brought is celebrated
// here, one thing after the other.
class TownPeopleView : public Core::BaseBehaviour {
    COMPONENT(TownPeopleView)
public:
    using CollectResult = CoreManager::Town::TownCollectResultModel;

    void UpdateGauge(); // to how it is now; not while it celebrates
    void Reset();       // at once, without a movement

    void SetBefreFacility(); // as the facilities are now, to compare them later
    // Touches are off until the last of it has been seen.
    void AddPeople(const CollectResult& collectResult);

private:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    Engine::Routine Celebrate(CollectResult result);
    Engine::Routine ShowGains(CollectResult result);
    Engine::Routine RaisePopulation();
    Engine::Wait FillGauge(float fill);
    void SetPeopleText();
    static float GetFill();
    static void PlayLvUpPopulationVoice();

    Engine::Ref<Engine::Image> m_peopleGauge;
    Engine::Ref<Engine::Label> m_peopleValue, m_peopleAmount;
    std::vector<Facility> m_beforeFacilityModel;
    Engine::RoutineHandle m_celebration;
};

} // namespace Gui
