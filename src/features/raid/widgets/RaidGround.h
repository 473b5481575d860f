#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Gui {

// Where a boss is fought: the ground of the battle, behind the raid's screens. Each boss has one of its own,
// which the first visit downloads.
class RaidGround : public Core::BaseBehaviour {
    COMPONENT(RaidGround)
public:
    // The callback comes with the picture, or when it is clear that it won't.
    void Show(int32_t backgroundId, const AssetPlaceBase::UnloadListAction& addUnloadList, Callback then);
    const Engine::Ptr<Engine::Picture>& Picture() const;

private:
    Engine::Ref<Engine::Image> m_image;
    std::string m_awaited; // the picture of the latest boss
};

} // namespace Gui
