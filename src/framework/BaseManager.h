#pragma once

#include "engine/data/Json.h"
#include "framework/IManager.h"

#include <exception>
#include <functional>
#include <string>
#include <vector>

namespace Core {

// A manager owns one domain's master data and the player's share of it for the whole run. The start-up lets
// one after the other load both: Initialize ends with FinishMasterDataLoading and LoadUserData with
// FinishUserDataLoading, at once or frames later, but always exactly once; until then the next one waits.
class BaseManager : public IManager {
public:
    using Callback = std::function<void()>;

    bool IsInitialized() const override { return m_isInitialized; }
    // False forgets everything that was received or is on its way.
    void SetIsInitialized(bool isInitialized) override;
    bool IsReceivedMasterData() const override { return m_isReceivedMasterData; }
    bool IsReceivedUserData() const override { return m_isReceivedUserData; }
    bool IsCompleteTutorial() const override;

    void ClearMaster() override;
    void Pause() override {}
    void Resume() override {}
    void Quit() override {}

    // Each is called once and then forgotten.
    void SetOnFinishLoadMasterdata(Callback action) { m_onFinishLoadMasterdata = std::move(action); }
    void SetOnFinishLoadUserdata(Callback action) { m_onFinishLoadUserdata = std::move(action); }

    // While one of the two is awaited: a failure has been shown that does not lead back to the title.
    void SetOnLoadFailed(Callback action) { m_onLoadFailed = std::move(action); }

    bool IsMasterDataLoading() const { return m_isReceivingMasterData; }
    bool IsUserDataLoading() const { return m_isReceivingUserData; }

    // Reports a failure to the player; whatever was loading may be tried again.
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

    // Whether the player's own record has arrived, which all other player data builds on.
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
