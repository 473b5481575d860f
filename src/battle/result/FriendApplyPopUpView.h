#pragma once

#include "battle/result/ResultPopup.h"
#include "features/friend/records/FriendModel.h"

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Battle {

// A player who helped in the battle. If they aren't a friend yet, a button sends them a request.
class FriendResModel : public Core::BaseBehaviour {
    COMPONENT(FriendResModel)
public:
    void Show(const CoreManager::Friend::FriendModel& helper, Callback apply);
    void ShowStatus(CoreManager::Friend::FriendStatus status);

private:
    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_level, m_name;
    Engine::Ref<Engine::Button> m_applyButton;
    Engine::Ref<Engine::SceneObject> m_friendView, m_applyingView, m_unapprovedView;
};

class FriendApplyPopUpView : public ResultPopup {
    COMPONENT(FriendApplyPopUpView)
public:
    using FriendList = std::vector<Engine::Ptr<CoreManager::Friend::FriendModel>>;

    void OnViewShow(const FriendList& battleHelpUsers);

private:
    void Apply(size_t index);
    void BattleFriendApply();
    void OnReceivedResult(int32_t status);
    void EndRequest();

    std::vector<Engine::Ref<FriendResModel>> m_rows;
    Engine::Ref<Engine::SceneObject> m_hint; // explains what friends are good for
    FriendList m_helpers;
    size_t m_applyIndex = 0;
    bool m_isApplying = false; // one request at a time
};

} // namespace Gui::Battle
