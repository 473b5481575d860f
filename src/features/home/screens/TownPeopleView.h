#pragma once

#include "features/town/records/TownResults.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// The town's population and the progress to its next rank. Also plays the celebrations after a collection,
// one after another.
class TownPeopleView : public Core::BaseBehaviour {
    COMPONENT(TownPeopleView)
public:
    using CollectResult = CoreManager::Town::TownCollectResultModel;

    void UpdateGauge(); // does nothing during a celebration
    void Reset();       // without animation; ends any celebration

    void SetBefreFacility(); // remembers the facilities, to compare them later
    // Disables input until the last celebration has ended, unless only the gauge moves.
    void AddPeople(const CollectResult& collectResult);

private:
    using Facility = Engine::Ptr<CoreManager::Town::UserFacilityModel>;

    Engine::Routine Celebrate(CollectResult result);
    Engine::Routine ShowGains(CollectResult result);
    Engine::Routine RaisePopulation(int32_t level);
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
