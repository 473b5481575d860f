#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::Friend {
struct FriendModel;
}
namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// Shows another player's leader, name, level and last login.
class FriendCardView : public Core::BaseBehaviour {
    COMPONENT(FriendCardView)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void SetData(const CoreManager::Friend::FriendModel& model, const UnloadListAction& addUnloadList);

private:
    Engine::Ref<Engine::Image> m_Icon;
    Engine::Ref<Engine::Label> m_name, m_userRank, m_lastLoginDate;
    AssetSlot<Engine::Picture> m_face{*this};
};

} // namespace Gui
