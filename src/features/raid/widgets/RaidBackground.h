#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Gui {

// The background of the boss's battle, which is also shown behind the raid screens. Each boss has its own,
// which is downloaded on the first visit.
class RaidBackground : public Core::BaseBehaviour {
    COMPONENT(RaidBackground)
public:
    // The callback runs once the picture has loaded, or has failed to load.
    void Show(int32_t backgroundId, const AssetSlotBase::UnloadListAction& addUnloadList, Callback then);
    const Engine::Ptr<Engine::Picture>& Picture() const;

private:
    Engine::Ref<Engine::Image> m_image;
    std::string m_requestedPicture;
};

} // namespace Gui
