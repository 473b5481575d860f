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

// The town's population before and after a collection.
struct MapCollectionViewModel {
    // The population's level, and the number of people
    Engine::Ptr<const CoreManager::Town::TownPopulationMasterModel> beforePopulation, afterPopulation;
    int32_t beforePeople = 0, afterPeople = 0;
};

// The hand that follows a collecting stroke. Collects from every character that it touches.
class MapCollectColliderHandler : public Engine::Component, public Engine::ContactListener {
    COMPONENT(MapCollectColliderHandler)
public:
    void OnContact(Engine::SceneObject& other) override;
};

// Batches what the player collects from the town's characters, and sends it to the server in one request.
class MapItemCollectView : public Core::BaseBehaviour {
    COMPONENT(MapItemCollectView)
public:
    using ProposalCallback = std::function<void(const CoreManager::Town::TownProposalResultModel&)>;

    // Adds a character to the batch and runs the callback, unless the character is already in it.
    void RegistUnitCd(const std::string& characterCd, const Callback& callback);
    bool IsContainResistlist_Character(const std::string& characterCd) const;
    void ResetCollectTargets() { m_townUnitCds.clear(); }
    void CollectStart(); // sends the batch, unless it is empty

    void Proposal(const CoreManager::Town::UserTownUnitModel& unit, ProposalCallback callback);

    bool isConnecting() const { return m_isConnecting; }

    void OpenHand(Engine::Vector2 worldPoint);
    void UpdateHandPoint(Engine::Vector2 worldPoint);
    void CloseHand();

private:
    // Input is disabled until the reply. The loading window becomes visible only if that takes long.
    void StartConnecting();
    void StopConnecting(); // doesn't enable input yet: the town may have gains to show first
    void OnRequestFailed();

    std::vector<std::string> m_townUnitCds;
    MapCollectionViewModel m_collectViewModel;
    bool m_isConnecting = false;
    Engine::Ref<Engine::SceneObject> m_hand;
};

} // namespace Gui::Town
