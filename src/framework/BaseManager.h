#pragma once

#include "engine/data/Json.h"
#include "framework/IManager.h"

#include <exception>
#include <functional>
#include <string>
#include <vector>

namespace Core {

// Owns the master data and the player's data of one part of the game, for the whole run. At start-up the
// managers load one after the other: Initialize must end with exactly one call of FinishMasterDataLoading and
// LoadUserData with one of FinishUserDataLoading, immediately or frames later.
class BaseManager : public IManager {
public:
    using Callback = std::function<void()>;

    bool IsInitialized() const override { return m_isInitialized; }
    // False also clears the flags of everything that has been received or is being loaded.
    void SetIsInitialized(bool isInitialized) override;
    bool IsReceivedMasterData() const override { return m_isReceivedMasterData; }
    bool IsReceivedUserData() const override { return m_isReceivedUserData; }
    bool IsCompleteTutorial() const override;

    void ClearMaster() override;
    void Pause() override {}
    void Resume() override {}
    void Quit() override {}

    // Each callback runs only once.
    void SetOnFinishLoadMasterdata(Callback action) { m_onFinishLoadMasterdata = std::move(action); }
    void SetOnFinishLoadUserdata(Callback action) { m_onFinishLoadUserdata = std::move(action); }

    // Called after an error while one of the callbacks above is pending, unless the error sends the player
    // back to the title.
    void SetOnLoadFailed(Callback action) { m_onLoadFailed = std::move(action); }

    bool IsMasterDataLoading() const { return m_isReceivingMasterData; }
    bool IsUserDataLoading() const { return m_isReceivingUserData; }

    // Shows an error to the player and ends any loading in progress, so that it can be tried again.
    virtual void ShowError(int32_t status, const std::string& msg);
    void ShowError(int32_t status, const char* msg) { ShowError(status, std::string(msg)); }
    virtual void ShowError(int32_t status, const std::vector<Engine::Json>& list);
    virtual void ShowError(int32_t status, const Engine::Json& data);
    virtual void ShowError(int32_t status, const std::exception& ex);

protected:
    virtual void SetIsReceivedMasterData(bool isReceived) { m_isReceivedMasterData = isReceived; }
    virtual void SetIsReceivedUserData(bool isReceived) { m_isReceivedUserData = isReceived; }

    void StartMasterDataLoading() { m_isReceivingMasterData = true; }
    // The next manager's loading may run inside this call.
    void FinishMasterDataLoading();
    void StartUserDataLoading() { m_isReceivingUserData = true; }
    virtual void FinishUserDataLoading();

    // Whether the player's own record has arrived; all other player data depends on it.
    bool IsReceivedPlayerData() const;
    void ClearLoading();

private:
    bool m_isInitialized = false;
    bool m_isReceivedMasterData = false;
    bool m_isReceivedUserData = false;
    bool m_isReceivingMasterData = false;
    bool m_isReceivingUserData = false;
    Callback m_onFinishLoadMasterdata;
    Callback m_onFinishLoadUserdata;
    Callback m_onLoadFailed;
};

} // namespace Core
