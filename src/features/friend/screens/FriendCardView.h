#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Friend {
struct FriendModel;
}
namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui {

// The leader's face of another player, with name, level and when they were last seen.
class FriendCardView : public Core::BaseBehaviour {
    COMPONENT(FriendCardView)
public:
    using UnloadListAction = std::function<void(const std::string& bundleName)>;

    void SetData(const CoreManager::Friend::FriendModel& model, const UnloadListAction& addUnloadList);

private:
    Engine::Ref<Engine::Image> m_Icon;
    Engine::Ref<Engine::Label> m_name, m_userRank, m_lastLoginDate;
    int32_t m_asset = 0; // whose face was asked for last
};

} // namespace Gui
