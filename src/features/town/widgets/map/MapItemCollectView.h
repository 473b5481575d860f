#pragma once

#include "engine/Ptr.h"
#include "engine/stage/Contacts.h"
#include "framework/BaseBehaviour.h"

namespace CoreManager::Town {
struct TownCollectResultModel;
struct TownPopulationMasterModel;
struct TownProposalResultModel;
struct UserTownUnitModel;
} // namespace CoreManager::Town

namespace Gui::Town {

// The town's people before and after a collection.
struct MapCollectionViewModel {
    Engine::Ptr<const CoreManager::Town::TownPopulationMasterModel> beforePopulation, afterPopulation;
    int32_t beforePeople = 0, afterPeople = 0;
};

// The hand that collects by a stroke: whoever it touches gives what they have.
class MapCollectColliderHandler : public Engine::Component, public Engine::ContactListener {
    COMPONENT(MapCollectColliderHandler)
public:
    void OnContact(Engine::SceneObject& other) override;
};

// Gathers what the player collects from the people of the town, and sends it to the server in one go.
class MapItemCollectView : public Core::BaseBehaviour {
    COMPONENT(MapItemCollectView)
public:
    using ProposalCallback = std::function<void(const CoreManager::Town::TownProposalResultModel&)>;

    // Into the batch. The callback runs when the code is new there.
    void RegistUnitCd(const std::string& characterCd, const Callback& callback);
    bool IsContainResistlist_Character(const std::string& characterCd) const;
    void ResetCollectTargets() { m_townUnitCds.clear(); }
    void CollectStart(); // sends the batch, if there is one

    void Proposal(const CoreManager::Town::UserTownUnitModel& unit, ProposalCallback callback);

    bool isConnecting() const { return m_isConnecting; }

    void OpenHand(Engine::Vector2 worldPoint);
    void UpdateHandPoint(Engine::Vector2 worldPoint);
    void CloseHand();

private:
    void Lock(bool isConnecting); // touches wait for the answer
    void GiveUp();

    std::vector<std::string> m_townUnitCds;
    MapCollectionViewModel m_collectViewModel;
    bool m_isConnecting = false;
    Engine::Ref<Engine::SceneObject> m_hand;
};

} // namespace Gui::Town
