#pragma once

#include "features/home/screens/HomeGreetings.h"
#include "features/town/widgets/map/TownScreen.h"
#include "framework/GameBaseView.h"

namespace Gui {

class BannerView;
class BoostView;
class InputUserNameView;

// The home screen: the player's own town and everything that happens in it.
class HomeView : public Core::GameBaseView, public Town::TownScreen {
    COMPONENT(HomeView)
public:
    using Callback = std::function<void()>;

    void InitializeFromService(); // once the service has loaded its data
    void OnEnabled() override;    // on return from another screen

    // True from the tutorial's scouting step until the login bonus after the tutorial has been shown.
    // Meanwhile, headers have no home button.
    bool m_isTutorialOverLoginBonus = false;
    void SetTutorialOverLoginBonus() { m_isTutorialOverLoginBonus = true; }
    void SetButtonLock(bool isLock); // during the tutorial
    bool IsAskingForName() const;

    // Called by the town. BuildFacility, GrowFacility and TownMapLevelUp disable input; the caller enables it
    // again.
    bool HasOffers() const override { return m_areOffersKnown; }
    std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> GetTownUnits() const override;
    Engine::Ref<Town::TownMap> GetTownMap() const override { return m_town; }
    Engine::Ref<Town::TownWindows> GetTownWindows() const override { return m_townWindows; }
    void SetBefreFacility() override;
    void AddPeople(const CoreManager::Town::TownCollectResultModel& collectResult,
                   const Town::MapCollectionViewModel& collectionViewModel) override;
    void BuildFacility(const Facility& facility, Callback callback) override;
    void GrowFacility(const Facility& after, const Facility& before, Callback callback) override;
    void TownMapLevelUp(Callback callback) override;
    bool IsShowingFacility() const { return m_facilityRoutine.IsRunning(); }

private:
    Engine::Routine FinishHomeInit();
    void AskForName();
    void LoadBanners();
    void UpdateSuggestionData();
    static void OpenArenaAfterBattle();
    Engine::Routine ShowFacility(Facility after, Facility before, bool isNew, Callback callback);
    Engine::Routine VisitFacility(Facility after, Facility before, bool isNew);
    static void PlayTownMapLevelUpVoice();

    Engine::Ref<Town::TownMap> m_town;
    Engine::Ref<Town::TownWindows> m_townWindows;
    Engine::Ref<BannerView> m_TopBannerView;
    Engine::Ref<BoostView> m_boostView;
    Engine::Ref<Engine::SceneObject> m_popups;
    Engine::Ref<InputUserNameView> m_nameEntry;
    HomeGreetings m_greetings{*this};
    Engine::RoutineHandle m_facilityRoutine;
    bool m_homeInitFinished = false;
    bool m_areOffersKnown = true; // false after a return home, until the server has replied
};

} // namespace Gui
